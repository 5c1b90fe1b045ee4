#pragma once
#include <cstdint>
#include <vector>
#include "framework/core/event.h"

// Finds what belongs to an event in a nanosecond or two. Entries are never taken away, only emptied.
template <class T> class EventTable {
public:
    const T* Find(EventBase e) const {
        if (slots.empty()) return nullptr;
        for (auto i = Start(e);; i = (i + 1) & (slots.size() - 1)) {
            auto& s = slots[i];
            if (s.key == e) return &s.value;
            if (!s.key) return nullptr;
        }
    }
    T* Find(EventBase e) { return const_cast<T*>(std::as_const(*this).Find(e)); }
    T& operator[](EventBase e) {
        if (auto* found = Find(e)) return *found;
        if ((used + 1) * 2 > slots.size()) Grow();
        ++used;
        return Place(e);
    }
    template <class F> void ForEach(F f) {
        for (auto& s : slots)
            if (s.key) f(s.key, s.value);
    }
    void Clear() {
        slots.clear();
        used = 0;
    }

private:
    struct Slot {
        EventBase key;
        T value;
    };
    std::size_t Start(EventBase e) const {
        return (reinterpret_cast<std::uintptr_t>(e.Id()) * 0x9E3779B97F4A7C15ull >> 32) & (slots.size() - 1);
    }
    T& Place(EventBase e) {
        auto i = Start(e);
        while (slots[i].key) i = (i + 1) & (slots.size() - 1);
        slots[i].key = e;
        return slots[i].value;
    }
    void Grow() {
        auto old = std::exchange(slots, std::vector<Slot>(slots.empty() ? 8 : slots.size() * 2));
        for (auto& s : old)
            if (s.key) Place(s.key) = std::move(s.value);
    }
    std::vector<Slot> slots;
    std::size_t used = 0;
};
