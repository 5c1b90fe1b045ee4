#pragma once
#include "framework/core/event.h"
#include "framework/core/listeners.h"

// Listeners by event, called at once and in the order added. What one throws reaches whoever dispatched.
class IEventDispatcher {
public:
    class Table; // outlives the dispatcher while somebody still has listeners in it
    IEventDispatcher();
    IEventDispatcher(const IEventDispatcher&) = delete;
    virtual ~IEventDispatcher();

    template <class... Ts> void AddListener(const Event<Ts...>& e, const std::type_identity_t<Callback<Ts...>>& c) { Add(e, c, false); }
    // For one dispatch only. Runs after the others.
    template <class... Ts> void AddListenerOnce(const Event<Ts...>& e, const std::type_identity_t<Callback<Ts...>>& c) { Add(e, c, true); }
    template <class... Ts> bool ContainsListener(const Event<Ts...>& e, const std::type_identity_t<Callback<Ts...>>& c) const {
        return Contains(e, c);
    }
    template <class... Ts> void RemoveListener(const Event<Ts...>& e, const std::type_identity_t<Callback<Ts...>>& c) { Remove(e, c); }
    void RemoveAllListeners();
    void RemoveAllListeners(EventBase e);
    template <class... Ts> void Dispatch(const Event<Ts...>& e, Arg<std::type_identity_t<Ts>>... ts) {
        const void* v[] = {&ts..., nullptr};
        DispatchValues(e, v);
    }
    virtual void DispatchValues(EventBase e, Values v);

private:
    friend class IEventMap;
    void Add(EventBase e, const AnyCallback& c, bool once);
    void Remove(EventBase e, const AnyCallback& c);
    bool Contains(EventBase e, const AnyCallback& c) const;
    Local<Table> table;
};
