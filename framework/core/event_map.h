#pragma once
#include "framework/core/event_bus.h"

// The listeners of one owner, on the context's dispatcher or on any other, such as a view. They go with the map.
class IEventMap {
public:
    IEventMap(std::shared_ptr<IEventDispatcher> dispatcher, std::shared_ptr<IEventBus> bus);
    IEventMap(const IEventMap&) = delete;
    ~IEventMap();

    template <class... Ts, class C, class F> void Map(const Event<Ts...>& e, C* o, F f) { Add(*context, e, Callback<Ts...>(o, f), false); }
    template <class... Ts, class C, class F> void Map(IEventDispatcher& d, const Event<Ts...>& e, C* o, F f) {
        Add(d, e, Callback<Ts...>(o, f), false);
    }
    template <class... Ts, class C, class F> void MapOnce(const Event<Ts...>& e, C* o, F f) {
        Add(*context, e, Callback<Ts...>(o, f), true);
    }
    template <class... Ts, class C, class F> void MapOnce(IEventDispatcher& d, const Event<Ts...>& e, C* o, F f) {
        Add(d, e, Callback<Ts...>(o, f), true);
    }
    template <class... Ts, class C, class F> void Unmap(const Event<Ts...>& e, C* o, F f) { Remove(*context, e, Callback<Ts...>(o, f)); }
    template <class... Ts, class C, class F> void Unmap(IEventDispatcher& d, const Event<Ts...>& e, C* o, F f) {
        Remove(d, e, Callback<Ts...>(o, f));
    }
    template <class... Ts, class C, class F> bool ContainsMapInfo(const Event<Ts...>& e, C* o, F f) const {
        return Find(*context, e, Callback<Ts...>(o, f)) != entries.size();
    }
    template <class... Ts, class C, class F> bool ContainsMapInfo(IEventDispatcher& d, const Event<Ts...>& e, C* o, F f) const {
        return Find(d, e, Callback<Ts...>(o, f)) != entries.size();
    }
    void UnmapAll();

    template <class... Ts> void Dispatch(const Event<Ts...>& e, Arg<std::type_identity_t<Ts>>... ts) { context->Dispatch(e, ts...); }
    // On the next frame.
    template <class... Ts> void DispatchLater(const Event<Ts...>& e, const std::type_identity_t<Ts>&... ts) { bus->Add(e, ts...); }

private:
    struct Entry {
        Local<IEventDispatcher::Table> table;
        EventBase event;
        AnyCallback callback;
        bool once;
    };
    void Add(IEventDispatcher& d, EventBase e, const AnyCallback& c, bool once);
    void Remove(IEventDispatcher& d, EventBase e, const AnyCallback& c);
    std::size_t Find(IEventDispatcher& d, EventBase e, const AnyCallback& c) const;
    std::shared_ptr<IEventDispatcher> context;
    std::shared_ptr<IEventBus> bus;
    std::vector<Entry> entries;
};
