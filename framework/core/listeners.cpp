#include "framework/core/listeners.h"
#include <algorithm>

bool Listeners::Contains(const AnyCallback& c) const { return items && std::find(items->begin(), items->end(), c) != items->end(); }
void Listeners::Add(AnyCallback c) {
    auto next = items ? *items : std::vector<AnyCallback>();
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

void SignalBindings::AddAny(AnySignal& s, const AnyCallback& c) {
    s.Shared()->Add(c);
    bound.emplace_back(s.Shared(), c);
}
void SignalBindings::Remove(AnySignal& s) {
    std::erase_if(bound, [&](auto& b) { return b.first == s.Shared() && (b.first->Remove(b.second), true); });
}
void SignalBindings::RemoveAll() {
    for (auto& [listeners, callback] : std::exchange(bound, {})) listeners->Remove(callback);
}
