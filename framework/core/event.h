#pragma once
#include <string>
#include "framework/core/type.h"

// An event's key. Its identity is the address of the one first made, so copies are the same event: keep keys as
// static constants. A key made without arguments stands for no event.
class EventBase {
public:
    constexpr EventBase() = default;

    friend constexpr bool operator==(const EventBase& a, const EventBase& b) { return a.self == b.self; }
    constexpr const void* Id() const { return self; }
    constexpr explicit operator bool() const { return self; }

    std::string ToString() const; // "HeartsEvent.Changed [5]"
    std::string Format() const;   // "5 HeartsEvent.Changed"

protected:
    constexpr EventBase(std::string_view ownerName, std::string_view eventName) : self(this), owner(ownerName), name(eventName) {}

private:
    const void* self = nullptr;
    std::string_view owner;
    std::string_view name;
};

// What travels with an event are values of the types Ts.
template <class... Ts> class Event : public EventBase {
    static_assert(sizeof...(Ts) <= 3, "more than three values belong in a record");

public:
    constexpr Event() = default;
    template <class Owner> constexpr Event(TypeTag<Owner>, std::string_view name) : EventBase(shortName(typeName<Owner>()), name) {}
    template <class Named> constexpr explicit Event(TypeTag<Named>) : EventBase({}, typeName<Named>()) {}
    constexpr explicit Event(std::string_view name) : EventBase({}, name) {}
};
