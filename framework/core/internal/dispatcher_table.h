#pragma once
#include "framework/core/event_dispatcher.h"
#include "framework/core/event_table.h"

// A dispatcher's listeners. Event maps and dispatches in progress keep it, so the dispatcher may go before them.
class IEventDispatcher::Table {
public:
    struct Lists {
        Listeners always;
        Listeners once;
    };

    void Add(const EventBase& event, const AnyCallback& callback, bool once);
    void Remove(const EventBase& event, const AnyCallback& callback);
    bool HoldsOnce(const EventBase& event, const AnyCallback& callback) const;

    EventTable<Lists> lists;
    bool dispatcherIsGone = false;
};
