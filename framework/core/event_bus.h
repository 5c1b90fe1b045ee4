#pragma once
#include <deque>
#include <functional>
#include <mutex>
#include <tuple>
#include "framework/core/event_dispatcher.h"

// Events for later, from any thread. Whoever owns the frame calls Dispatch().
class IEventBus {
public:
    explicit IEventBus(IEventDispatcher& dispatcher);
    template <class... Ts> void Add(const Event<Ts...>& e, const std::type_identity_t<Ts>&... ts) {
        AddRecord([e, values = std::tuple<Ts...>(ts...)](IEventDispatcher& d) {
            std::apply([&](const Ts&... ts) { d.Dispatch(e, ts...); }, values);
        });
    }
    bool HasEvents() const;
    // Delivers what was added so far; what a listener adds meanwhile waits for the next call. When a listener
    // throws, the events behind its own wait too.
    void Dispatch();

private:
    using Record = std::function<void(IEventDispatcher&)>;
    void AddRecord(Record record);
    IEventDispatcher& dispatcher;
    mutable std::mutex lock;
    std::deque<Record> pending;
};
