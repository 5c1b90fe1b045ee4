#pragma once
#include <string>
#include "framework/core/type.h"

// An event's key. Its identity is the address of the one first made, so copies are the same event: keep keys as
// static constants.
class EventBase {
public:
    constexpr EventBase() = default;
    friend constexpr bool operator==(EventBase a, EventBase b) { return a.self == b.self; }
    constexpr const void* Id() const { return self; }
    constexpr explicit operator bool() const { return self; }
    std::string ToString() const; // "HeartsEvent.Changed [5]"
    std::string Format() const;   // "5 HeartsEvent.Changed"

protected:
    constexpr EventBase(std::string_view o, std::string_view n) : self(this), owner(o), name(n) {}

private:
    const void* self = nullptr;
    std::string_view owner, name;
};

// What travels with an event are values of the types Ts.
template <class... Ts> class Event : public EventBase {
    static_assert(sizeof...(Ts) <= 3);

public:
    constexpr Event() = default;
    template <class Owner> constexpr Event(TypeTag<Owner>, std::string_view name) : EventBase(shortName(typeName<Owner>()), name) {}
};
