#pragma once
#include "engine/device/chance.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

class ItemsInventoryController final : public Object, public IItemsInventoryController {
public:
    const ItemList& Items() const override { return items; }
    IItemData::Ptr SelectedItem() const override { return selected; }

    void AddItems(const ItemList& more, bool shuffle, bool triggerChange) override {
        std::ranges::copy(shuffle ? Chance::Shuffled(more) : more, std::back_inserter(items));
        Changed(triggerChange);
    }

    void RemoveItem(const IItemData::Ptr& item, bool triggerChange) override {
        const auto place = std::ranges::find(items, item);
        if (place == items.end()) return Log.Warn("{0} wasn't removed as it was not in the inventory", item->Id());
        const bool wasSelected = item == selected;
        items.erase(place);
        if (wasSelected) Deselect(ItemDeselectReason::RemovedFromInventory);
        Changed(triggerChange);
    }

    void RemoveAll(bool triggerChange) override {
        if (items.empty()) return Log.Debug("Inventory is already empty");
        if (selected) Deselect(ItemDeselectReason::RemovedFromInventory);
        items.clear();
        Changed(triggerChange);
    }

    void SelectItem(const IItemData::Ptr& item) override {
        selected = item;
        Dispatcher->Dispatch(MemoryPalaceEngineEvent::InventoryItemsSelected, item);
    }

    void DeselectItem(const IItemData::Ptr& item) override {
        if (!item || item != selected) return Log.Warn("{0} is not selected", item ? item->Id() : ItemId::None);
        Deselect(ItemDeselectReason::Manual);
    }

private:
    void Deselect(ItemDeselectReason reason) {
        Dispatcher->Dispatch(MemoryPalaceEngineEvent::InventoryItemsDeselected, std::exchange(selected, nullptr), reason);
    }

    void Changed(bool announce) {
        if (announce) Dispatcher->Dispatch(MemoryPalaceEngineEvent::InventoryChanged);
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    ItemList items;
    IItemData::Ptr selected;
};
}
