#include "framework/core/internal/dispatcher_table.h"

IEventDispatcher::IEventDispatcher() : table(Local<Table>::Make()) {}

IEventDispatcher::~IEventDispatcher() {
    table->dispatcherIsGone = true;
    RemoveAllListeners();
}

void IEventDispatcher::Add(const EventBase& e, const AnyCallback& listener, bool once) { table->Add(e, listener, once); }

void IEventDispatcher::Remove(const EventBase& e, const AnyCallback& listener) { table->Remove(e, listener); }

bool IEventDispatcher::Contains(const EventBase& e, const AnyCallback& listener) const {
    auto* lists = table->lists.Find(e);
    if (!lists) return false;
    return lists->always.IsEmpty() ? lists->once.Contains(listener) : lists->always.Contains(listener);
}

void IEventDispatcher::RemoveAllListeners() {
    table->lists.ForEach([](Table::Lists& lists) { lists = {}; });
}

void IEventDispatcher::RemoveAllListeners(const EventBase& e) {
    if (auto* lists = table->lists.Find(e)) *lists = {};
}

void IEventDispatcher::DispatchValues(const EventBase& e, Values values) { CallListeners(e, values); }

bool IEventDispatcher::CallListeners(const EventBase& e, Values values) {
    auto* lists = table->lists.Find(e);
    if (!lists) return true;
    auto kept = table;
    lists->always.Call(values);
    // Taken away whole, so that one that adds itself again waits for the next dispatch.
    if (!lists->once.IsEmpty()) std::exchange(lists->once, {}).Call(values);
    return !kept->dispatcherIsGone;
}

void IEventDispatcher::Table::Add(const EventBase& event, const AnyCallback& callback, bool once) {
    auto& list = once ? lists[event].once : lists[event].always;
    if (!list.Contains(callback)) list.Add(callback);
}

void IEventDispatcher::Table::Remove(const EventBase& event, const AnyCallback& callback) {
    auto* found = lists.Find(event);
    if (!found) return;
    found->always.Remove(callback);
    found->once.Remove(callback);
}

bool IEventDispatcher::Table::HoldsOnce(const EventBase& event, const AnyCallback& callback) const {
    auto* found = lists.Find(event);
    return found && found->once.Contains(callback);
}
