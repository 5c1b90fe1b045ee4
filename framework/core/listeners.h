#pragma once
#include <vector>
#include "framework/core/callback.h"
#include "framework/core/local.h"

// Callbacks in the order added. The list is never changed, only replaced: whoever calls it calls it as it stood.
class Listeners {
public:
    bool IsEmpty() const { return !items; }
    std::size_t Count() const { return items ? items->size() : 0; }
    bool Contains(const AnyCallback& c) const;
    void Add(AnyCallback c);
    void Remove(const AnyCallback& c); // the last equal one
    void Call(Values v) const {
        if (!items) return;
        auto kept = items;
        for (auto& c : *kept) c.Call(v);
    }

private:
    Local<std::vector<AnyCallback>> items; // never empty
};

// Something that others can follow: a button's click, a context's start. What a listener throws reaches the caller.
template <class... Ts> class Signal {
public:
    Signal() = default;
    Signal(const Signal&) = delete;
    void Add(const Callback<Ts...>& c) { listeners.Add(c); }
    void Remove(const Callback<Ts...>& c) { listeners.Remove(c); }
    std::size_t Count() const { return listeners.Count(); }
    void operator()(Arg<Ts>... ts) const {
        if (listeners.IsEmpty()) return;
        const void* v[] = {&ts..., nullptr};
        listeners.Call(v);
    }

private:
    Listeners listeners;
};
