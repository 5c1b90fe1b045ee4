#include "framework/core/callback.h"
#include <stdexcept>

AnyCallback::AnyCallback(Object* o) : target(o->weak_from_this()), object(o) {
    auto owner = target.lock();
    if (!owner) throw std::logic_error("a callback needs an object that Make() made; in a constructor it is too early");
    if (!std::get_deleter<Object::Release>(owner)) throw std::logic_error("the object of a callback must be made by Make()");
}
AnyCallback::AnyCallback(const AnyCallback&) = default;
AnyCallback::AnyCallback(AnyCallback&&) noexcept = default;
AnyCallback& AnyCallback::operator=(const AnyCallback&) = default;
AnyCallback& AnyCallback::operator=(AnyCallback&&) noexcept = default;
AnyCallback::~AnyCallback() = default;
bool AnyCallback::operator==(const AnyCallback& o) const {
    return object == o.object && thunk == o.thunk && method == o.method && function == o.function && !target.owner_before(o.target) &&
           !o.target.owner_before(target);
}
