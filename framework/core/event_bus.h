#pragma once
#include <functional>
#include "framework/core/event_dispatcher.h"

// Events for later, from any thread. Whoever owns the frame calls Dispatch().
class IEventBus {
public:
    explicit IEventBus(IEventDispatcher& dispatcher);
    IEventBus(const IEventBus&) = delete;
    ~IEventBus();

    template <class... Ts> void Add(const Event<Ts...>& e, const std::type_identity_t<Ts>&... ts) {
        AddRecord([e, ts...](IEventDispatcher& dispatcher) { dispatcher.Dispatch(e, ts...); });
    }

    bool HasEvents() const;
    // Delivers what was added so far; what a listener adds meanwhile waits for the next call. When a listener
    // throws, the events behind its own wait too.
    void Dispatch();
    // Drops what waits and whatever is added from now on. Called before the dispatcher goes.
    void Close();

private:
    using Record = std::function<void(IEventDispatcher&)>;
    struct Queue;

    void AddRecord(Record record);

    std::shared_ptr<Queue> queue;
};
