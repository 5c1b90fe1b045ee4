#include "framework/core/event_map.h"
#include <algorithm>
#include "framework/core/internal/dispatcher_table.h"

struct IEventMap::Entry {
    // A dispatcher forgets a once-listener without telling the map, and all listeners when it goes.
    bool IsSpent() const { return table->dispatcherIsGone || (once && !table->HoldsOnce(event, listener)); }

    bool Matches(const IEventDispatcher& on, const EventBase& e, const AnyCallback& other) const {
        return table == on.table && event == e && listener == other && !IsSpent();
    }

    Local<IEventDispatcher::Table> table;
    EventBase event;
    AnyCallback listener; // only its key: what the dispatcher has dropped must not live on here
    bool once;
};

IEventMap::IEventMap(std::shared_ptr<IEventDispatcher> dispatcher, std::shared_ptr<IEventBus> eventBus) :
    context(std::move(dispatcher)), bus(std::move(eventBus)) {}

IEventMap::~IEventMap() { UnmapAll(); }

void IEventMap::Add(IEventDispatcher& on, const EventBase& e, const AnyCallback& listener, bool once) {
    std::erase_if(entries, [](const Entry& entry) { return entry.IsSpent(); });
    on.table->Add(e, listener, once);
    entries.push_back({on.table, e, listener.AsKey(), once});
}

void IEventMap::Remove(IEventDispatcher& on, const EventBase& e, const AnyCallback& listener) {
    auto last = std::find_if(entries.rbegin(), entries.rend(), [&](const Entry& entry) { return entry.Matches(on, e, listener); });
    if (last == entries.rend()) return;
    entries.erase(std::prev(last.base()));
    on.table->Remove(e, listener);
}

bool IEventMap::Contains(IEventDispatcher& on, const EventBase& e, const AnyCallback& listener) const {
    return std::any_of(entries.begin(), entries.end(), [&](const Entry& entry) { return entry.Matches(on, e, listener); });
}

void IEventMap::UnmapAll() {
    for (auto& entry : std::exchange(entries, {}))
        if (!entry.IsSpent()) entry.table->Remove(entry.event, entry.listener);
}
