#pragma once
#include <cstdint>
#include <memory>
#include <vector>
#include "framework/core/event.h"

// Finds what belongs to an event in a nanosecond or two. An entry stays where it is for as long as the table lives, so
// whoever works on one need not mind what is added meanwhile.
template <class T> class EventTable {
public:
    T* Find(const EventBase& event) const { return slots.empty() ? nullptr : slots[PlaceOf(event.Id())].entry; }

    T& operator[](const EventBase& event) {
        if (auto* found = Find(event)) return *found;
        if ((entries.size() + 1) * 2 > slots.size()) Grow();
        auto* entry = entries.emplace_back(std::make_unique<T>()).get();
        slots[PlaceOf(event.Id())] = {event.Id(), entry};
        return *entry;
    }

    // In the order they came.
    template <class F> void ForEach(F f) const {
        for (std::size_t i = 0; i < entries.size(); ++i) f(*entries[i]);
    }

private:
    struct Slot {
        const void* id = nullptr;
        T* entry = nullptr;
    };

    // The event's slot, or the free one where it belongs. Their number is a power of two, and half of them are free.
    std::size_t PlaceOf(const void* id) const {
        constexpr std::uint64_t goldenRatio = 0x9E3779B97F4A7C15; // spreads neighbouring addresses
        auto mask = slots.size() - 1;
        auto place = (reinterpret_cast<std::uintptr_t>(id) * goldenRatio >> 32) & mask;
        while (slots[place].entry && slots[place].id != id) place = (place + 1) & mask;
        return place;
    }

    void Grow() {
        auto old = std::exchange(slots, std::vector<Slot>(slots.empty() ? 8 : slots.size() * 2));
        for (auto& slot : old)
            if (slot.entry) slots[PlaceOf(slot.id)] = slot;
    }

    std::vector<Slot> slots;
    std::vector<std::unique_ptr<T>> entries;
};
