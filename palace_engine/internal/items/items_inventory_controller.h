/*
 * Declares the inventory, whose state is a list and a selection kept as separate fields, so
 * removals have to update both. Unlike the visit-based controllers, it has no Dispose of its own.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/items/items.h"

namespace palace_engine {

class ItemsInventoryController final : public Object, public IItemsInventoryController {
public:
    /* Hands out the live list, not a copy: adding or removing items can invalidate iterators and
       element references taken from it. */
    const ItemList& Items() const override { return items; }
    IItemData::Ptr SelectedItem() const override { return selected; }
    void AddItems(const ItemList& more, bool shuffle, bool triggerChange) override;
    void RemoveItem(const IItemData::Ptr& item, bool triggerChange) override;
    void RemoveAll(bool triggerChange) override;
    void SelectItem(const IItemData::Ptr& item) override;
    void DeselectItem(const IItemData::Ptr& item) override;

private:
    void Deselect(ItemDeselectReason reason);
    void Changed(bool announce);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    ItemList items;
    IItemData::Ptr selected;
};
}
