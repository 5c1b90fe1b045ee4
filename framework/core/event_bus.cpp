#include "framework/core/event_bus.h"
#include <iterator>

IEventBus::IEventBus(IEventDispatcher& d) : dispatcher(d) {}
void IEventBus::AddRecord(Record record) {
    std::lock_guard guard(lock);
    pending.push_back(std::move(record));
}
bool IEventBus::HasEvents() const {
    std::lock_guard guard(lock);
    return !pending.empty();
}
void IEventBus::Dispatch() {
    std::deque<Record> batch;
    {
        std::lock_guard guard(lock);
        batch.swap(pending);
    }
    while (!batch.empty()) {
        auto record = std::move(batch.front());
        batch.pop_front();
        try {
            record(dispatcher);
        } catch (...) {
            std::lock_guard guard(lock);
            pending.insert(pending.begin(), std::make_move_iterator(batch.begin()), std::make_move_iterator(batch.end()));
            throw;
        }
    }
}
