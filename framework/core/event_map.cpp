#include "framework/core/event_map.h"
#include "framework/core/dispatcher_table.h"

IEventMap::IEventMap(std::shared_ptr<IEventDispatcher> d, std::shared_ptr<IEventBus> b) : context(std::move(d)), bus(std::move(b)) {}
IEventMap::~IEventMap() { UnmapAll(); }
void IEventMap::Add(IEventDispatcher& d, EventBase e, const AnyCallback& c, bool once) {
    // The dispatcher forgets listeners for one dispatch by itself; their entries go here.
    std::erase_if(entries, [](const Entry& x) { return x.once && !x.table->Holds(x.event, x.callback, true); });
    d.table->Add(e, c, once);
    entries.push_back({d.table, e, c, once});
}
std::size_t IEventMap::Find(IEventDispatcher& d, EventBase e, const AnyCallback& c) const {
    for (auto i = entries.size(); i-- > 0;) {
        auto& x = entries[i];
        if (x.table == d.table && x.event == e && x.callback == c && (!x.once || x.table->Holds(e, c, true))) return i;
    }
    return entries.size();
}
void IEventMap::Remove(IEventDispatcher& d, EventBase e, const AnyCallback& c) {
    auto at = Find(d, e, c);
    if (at == entries.size()) return;
    d.table->Remove(e, c);
    entries.erase(entries.begin() + at);
}
void IEventMap::UnmapAll() {
    for (auto& x : std::exchange(entries, {})) x.table->Remove(x.event, x.callback);
}
