/*
 * Keeps lists of callbacks that can change while they are being called, and lets an owner take
 * back the callbacks it added. A change builds a new list and puts it in place of the old one. A
 * SignalBindings entry shares the signal's list, not the signal, so it still works after the
 * signal has gone.
 */
#include "framework/core/listeners.h"
#include <algorithm>
#include "framework/core/errors.h"

bool Listeners::Contains(const AnyCallback& callback) const {
    return items && std::find(items->begin(), items->end(), callback) != items->end();
}

void Listeners::Add(AnyCallback callback) {
    auto next = Items::Make();
    next->reserve(Count() + 1);
    if (items) std::copy_if(items->begin(), items->end(), std::back_inserter(*next), [](auto& item) { return item.IsAlive(); });
    next->push_back(std::move(callback));
    items = std::move(next);
}

void Listeners::Remove(const AnyCallback& callback) {
    // Without a match, last.base() would be begin() and the prev below would step out of the list.
    if (!Contains(callback)) return;
    auto next = Items::Make(*items);
    auto last = std::find(next->rbegin(), next->rend(), callback);
    // base() points one past the match: in a, b, a it is the end, and prev leads to the second a.
    next->erase(std::prev(last.base()));
    // An empty list becomes none at all, because IsEmpty tests just the pointer.
    items = next->empty() ? Items() : std::move(next);
}

void Listeners::Announce(std::string_view where, Values values) const noexcept {
    if (!items) return;
    for (auto kept = items; auto& callback : *kept) reportingErrors(where, [&] { callback.Call(values); });
}

AnySignal::~AnySignal() = default;

const Local<Listeners>& AnySignal::Shared() {
    if (!listeners) listeners = Local<Listeners>::Make();
    return listeners;
}

void AnySignal::Raise(Values values) const {
    if (listeners) listeners->Call(values);
}

SignalBindings::SignalBindings() = default;

SignalBindings::SignalBindings(SignalBindings&&) noexcept = default;

SignalBindings& SignalBindings::operator=(SignalBindings&& other) noexcept {
    // Otherwise the callbacks it had would stay in their signals with nothing left to remove them.
    RemoveAll();
    bound = std::exchange(other.bound, {});
    return *this;
}

SignalBindings::~SignalBindings() { RemoveAll(); }

SignalBindings::Id SignalBindings::AddAny(AnySignal& signal, const AnyCallback& callback) {
    static int lastId = 0;
    signal.Shared()->Add(callback);
    bound.push_back({Id(++lastId), signal.Shared(), callback});
    return bound.back().id;
}

template <class F> void SignalBindings::RemoveIf(F matches) {
    for (auto& entry : std::exchange(bound, {})) {
        if (matches(entry))
            entry.listeners->Remove(entry.callback);
        else
            bound.push_back(std::move(entry));
    }
}

void SignalBindings::Remove(Id id) {
    RemoveIf([&](const Bound& entry) { return entry.id == id; });
}

void SignalBindings::Remove(AnySignal& signal) {
    // A signal without a list matches no entry, since AddAny goes through Shared().
    RemoveIf([&](const Bound& entry) { return entry.listeners == signal.listeners; });
}

void SignalBindings::RemoveAll() {
    RemoveIf([](const Bound&) { return true; });
}
