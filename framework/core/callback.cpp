#include "framework/core/callback.h"
#include <stdexcept>

AnyCallback::AnyCallback(Object* object) : life(object->weak_from_this()), owner(object) {
    if (!object->adopted) throw std::logic_error("a callback needs an object that Make() made; in a constructor it is too early");
}

AnyCallback::AnyCallback(const AnyCallback&) = default;
AnyCallback::AnyCallback(AnyCallback&&) noexcept = default;
AnyCallback& AnyCallback::operator=(const AnyCallback&) = default;
AnyCallback& AnyCallback::operator=(AnyCallback&&) noexcept = default;
AnyCallback::~AnyCallback() = default;

bool AnyCallback::operator==(const AnyCallback& other) const {
    // Not by address: a new object may stand where a freed one stood.
    bool sameOwner = !life.owner_before(other.life) && !other.life.owner_before(life);
    return sameOwner && receiver == other.receiver && method == other.method && function == other.function;
}

AnyCallback AnyCallback::AsKey() const {
    auto key = *this;
    key.invoke = [](const AnyCallback&, Values) {};
    // The weak pointer holds the function's place in memory, so that no later one has its address.
    if (function) key.function = {std::make_shared<std::weak_ptr<const void>>(function), function.get()};
    return key;
}
