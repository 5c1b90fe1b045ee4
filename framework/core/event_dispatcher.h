#pragma once
#include "framework/core/event.h"
#include "framework/core/listeners.h"

// Listeners by event, called at once and in the order added; an equal one is not added twice. What one throws reaches
// whoever dispatched.
class IEventDispatcher {
    template <class... Ts> using ListenerOf = std::type_identity_t<Callback<Ts...>>;

public:
    class Table;

    IEventDispatcher();
    IEventDispatcher(const IEventDispatcher&) = delete;
    virtual ~IEventDispatcher();

    template <class... Ts> void AddListener(const Event<Ts...>& e, const ListenerOf<Ts...>& listener) { Add(e, listener, false); }
    // For one dispatch only. Runs after the others.
    template <class... Ts> void AddListenerOnce(const Event<Ts...>& e, const ListenerOf<Ts...>& listener) { Add(e, listener, true); }
    // Looks at once-listeners only when the event has no others.
    template <class... Ts> bool ContainsListener(const Event<Ts...>& e, const ListenerOf<Ts...>& listener) const {
        return Contains(e, listener);
    }
    // A dispatch in progress still calls it.
    template <class... Ts> void RemoveListener(const Event<Ts...>& e, const ListenerOf<Ts...>& listener) { Remove(e, listener); }
    void RemoveAllListeners();
    void RemoveAllListeners(const EventBase& e);

    // The values are the dispatch's own: a listener may change or free what they were taken from.
    template <class... Ts> void Dispatch(const Event<Ts...>& e, std::type_identity_t<Ts>... ts) {
        const void* values[] = {&ts..., nullptr};
        DispatchValues(e, values);
    }

    virtual void DispatchValues(const EventBase& e, Values values);

protected:
    // False when a listener has ended this dispatcher.
    bool CallListeners(const EventBase& e, Values values);

private:
    friend class IEventMap;
    void Add(const EventBase& e, const AnyCallback& listener, bool once);
    void Remove(const EventBase& e, const AnyCallback& listener);
    bool Contains(const EventBase& e, const AnyCallback& listener) const;

    Local<Table> table;
};
