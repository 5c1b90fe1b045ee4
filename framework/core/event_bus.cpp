#include "framework/core/event_bus.h"
#include <deque>
#include <mutex>

// The lock guards the records only: no listener runs under it.
struct IEventBus::Queue {
    explicit Queue(IEventDispatcher& to) : dispatcher(to) {}

    std::size_t CountEverAdded() {
        std::lock_guard guard(lock);
        return taken + records.size();
    }

    // The next of the first `count` records that were ever added; empty when they have all gone.
    Record TakeAmongFirst(std::size_t count) {
        std::lock_guard guard(lock);
        if (records.empty() || taken >= count) return {};
        auto record = std::move(records.front());
        records.pop_front();
        ++taken;
        return record;
    }

    IEventDispatcher& dispatcher;
    std::mutex lock;
    std::deque<Record> records;
    std::size_t taken = 0;
    bool closed = false;
};

IEventBus::IEventBus(IEventDispatcher& dispatcher) : queue(std::make_shared<Queue>(dispatcher)) {}

IEventBus::~IEventBus() { Close(); }

void IEventBus::AddRecord(Record record) {
    std::lock_guard guard(queue->lock);
    if (!queue->closed) queue->records.push_back(std::move(record));
}

bool IEventBus::HasEvents() const {
    std::lock_guard guard(queue->lock);
    return !queue->records.empty();
}

void IEventBus::Dispatch() {
    auto kept = queue; // a listener may end this bus
    auto count = kept->CountEverAdded();
    while (auto record = kept->TakeAmongFirst(count)) record(kept->dispatcher);
}

void IEventBus::Close() {
    std::deque<Record> dropped; // freed after the lock
    std::lock_guard guard(queue->lock);
    queue->closed = true;
    dropped.swap(queue->records);
}
