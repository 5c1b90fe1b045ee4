#pragma once
#include "framework/core/event_bus.h"

template <class F>
concept MethodPointer = std::is_member_function_pointer_v<F>;

// The listeners of one owner, on the context's dispatcher or on any other, such as a view. They go with the map.
// A listener is an object with one of its methods, or with a function, which only UnmapAll can take off again.
class IEventMap {
public:
    IEventMap(std::shared_ptr<IEventDispatcher> dispatcher, std::shared_ptr<IEventBus> bus);
    IEventMap(const IEventMap&) = delete;
    ~IEventMap();

    template <class... Ts, class C, class F> void Map(const Event<Ts...>& e, C* owner, F f) {
        Add(*context, e, Callback<Ts...>(owner, std::move(f)), false);
    }

    template <class... Ts, class C, class F> void Map(IEventDispatcher& on, const Event<Ts...>& e, C* owner, F f) {
        Add(on, e, Callback<Ts...>(owner, std::move(f)), false);
    }

    template <class... Ts, class C, class F> void MapOnce(const Event<Ts...>& e, C* owner, F f) {
        Add(*context, e, Callback<Ts...>(owner, std::move(f)), true);
    }

    template <class... Ts, class C, class F> void MapOnce(IEventDispatcher& on, const Event<Ts...>& e, C* owner, F f) {
        Add(on, e, Callback<Ts...>(owner, std::move(f)), true);
    }

    template <class... Ts, class C, MethodPointer F> void Unmap(const Event<Ts...>& e, C* owner, F method) {
        Remove(*context, e, Callback<Ts...>(owner, method));
    }

    template <class... Ts, class C, MethodPointer F> void Unmap(IEventDispatcher& on, const Event<Ts...>& e, C* owner, F method) {
        Remove(on, e, Callback<Ts...>(owner, method));
    }

    void UnmapAll();

    template <class... Ts, class C, MethodPointer F> bool ContainsMapInfo(const Event<Ts...>& e, C* owner, F method) const {
        return Contains(*context, e, Callback<Ts...>(owner, method));
    }

    template <class... Ts, class C, MethodPointer F>
    bool ContainsMapInfo(IEventDispatcher& on, const Event<Ts...>& e, C* owner, F method) const {
        return Contains(on, e, Callback<Ts...>(owner, method));
    }

    // On the context's dispatcher: its listeners, then the commands bound to the event.
    template <class... Ts> void Dispatch(const Event<Ts...>& e, Arg<std::type_identity_t<Ts>>... ts) { context->Dispatch(e, ts...); }
    // The same in the next frame.
    template <class... Ts> void DispatchLater(const Event<Ts...>& e, const std::type_identity_t<Ts>&... ts) { bus->Add(e, ts...); }

private:
    struct Entry;

    void Add(IEventDispatcher& on, const EventBase& e, const AnyCallback& listener, bool once);
    void Remove(IEventDispatcher& on, const EventBase& e, const AnyCallback& listener);
    bool Contains(IEventDispatcher& on, const EventBase& e, const AnyCallback& listener) const;

    std::shared_ptr<IEventDispatcher> context;
    std::shared_ptr<IEventBus> bus;
    std::vector<Entry> entries;
};
