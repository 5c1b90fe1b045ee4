#include "framework/core/dispatcher_table.h"

IEventDispatcher::IEventDispatcher() : table(table.Make()) {}
IEventDispatcher::~IEventDispatcher() = default;
void IEventDispatcher::Add(EventBase e, const AnyCallback& c, bool once) { table->Add(e, c, once); }
void IEventDispatcher::Remove(EventBase e, const AnyCallback& c) { table->Remove(e, c); }
bool IEventDispatcher::Contains(EventBase e, const AnyCallback& c) const {
    auto* found = table->lists.Find(e);
    return found && (found->always.IsEmpty() ? found->once : found->always).Contains(c);
}
void IEventDispatcher::RemoveAllListeners() { table->lists.Clear(); }
void IEventDispatcher::RemoveAllListeners(EventBase e) {
    if (auto* found = table->lists.Find(e)) *found = {};
}
void IEventDispatcher::DispatchValues(EventBase e, Values v) {
    auto* found = table->lists.Find(e);
    if (!found) return;
    auto kept = table; // a listener may end this dispatcher, and the table may grow
    found->always.Call(v);
    found = kept->lists.Find(e);
    if (found && !found->once.IsEmpty()) std::exchange(found->once, {}).Call(v);
}

void IEventDispatcher::Table::Add(EventBase e, const AnyCallback& c, bool once) {
    auto& lists = this->lists[e];
    auto& list = once ? lists.once : lists.always;
    if (!list.Contains(c)) list.Add(c);
}
void IEventDispatcher::Table::Remove(EventBase e, const AnyCallback& c) {
    if (auto* found = lists.Find(e)) {
        found->always.Remove(c);
        found->once.Remove(c);
    }
}
bool IEventDispatcher::Table::Holds(EventBase e, const AnyCallback& c, bool once) const {
    auto* found = lists.Find(e);
    return found && (once ? found->once : found->always).Contains(c);
}
