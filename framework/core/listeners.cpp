#include "framework/core/listeners.h"
#include <algorithm>

bool Listeners::Contains(const AnyCallback& c) const { return items && std::find(items->begin(), items->end(), c) != items->end(); }
void Listeners::Add(AnyCallback c) {
    auto next = items ? *items : std::vector<AnyCallback>();
    std::erase_if(next, [](auto& old) { return !old.IsAlive(); });
    next.push_back(std::move(c));
    items = items.Make(std::move(next));
}
void Listeners::Remove(const AnyCallback& c) {
    if (!items) return;
    auto at = std::find(items->rbegin(), items->rend(), c);
    if (at == items->rend()) return;
    auto next = *items;
    next.erase(next.begin() + (items->rend() - at - 1));
    items = next.empty() ? decltype(items)() : items.Make(std::move(next));
}

void Listeners::Announce(std::string_view where, Values v) const noexcept {
    if (!items) return;
    auto kept = items;
    for (auto& c : *kept) {
        try {
            c.Call(v);
        } catch (...) { reportError(std::current_exception(), where); }
    }
}

SignalBindings::Id SignalBindings::AddAny(AnySignal& s, const AnyCallback& c) {
    static int last = 0;
    s.Shared()->Add(c);
    return bound.emplace_back(Id(++last), s.Shared(), c).id;
}

template <class F> void SignalBindings::RemoveIf(F matches) {
    for (auto& b : bound)
        if (matches(b)) b.listeners->Remove(b.callback);
    std::erase_if(bound, matches);
}

void SignalBindings::Remove(Id id) {
    RemoveIf([&](const Binding& b) { return b.id == id; });
}

void SignalBindings::Remove(AnySignal& s) {
    RemoveIf([&](const Binding& b) { return b.listeners == s.listeners; });
}

void SignalBindings::RemoveAll() {
    for (auto& b : std::exchange(bound, {})) b.listeners->Remove(b.callback);
}
