/*
 * Declares the dispatcher's store of listeners, with two lists per event that keep lasting
 * callbacks apart from once-only ones.
 */
#pragma once
#include "framework/core/event_dispatcher.h"
#include "framework/core/event_table.h"

class IEventDispatcher::Table {
public:
    struct Lists {
        Listeners always, once;
    };
    void Add(EventBase e, const AnyCallback& c, bool once);
    void Remove(EventBase e, const AnyCallback& c);
    bool Holds(EventBase e, const AnyCallback& c, bool once) const;
    EventTable<Lists> lists;
};
