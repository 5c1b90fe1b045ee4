/*
 * Keeps the player's items in order together with one selected item, and reports changes as
 * events. Removing the selected item also deselects it, with a reason that sets this apart from a
 * manual deselection. Callers can suppress the change event, but not the deselection event.
 */
#include "palace_engine/internal/items/items_inventory_controller.h"
#include "engine/device/chance.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

void ItemsInventoryController::AddItems(const ItemList& more, bool shuffle, bool triggerChange) {
    // Just the new items are shuffled; those already held keep their order in front.
    std::ranges::copy(shuffle ? Chance::Shuffled(more) : more, std::back_inserter(items));
    Changed(triggerChange);
}

void ItemsInventoryController::RemoveItem(const IItemData::Ptr& item, bool triggerChange) {
    const auto place = std::ranges::find(items, item);
    if (place == items.end()) return Log.Warn("{0} wasn't removed as it was not in the inventory", item->Id());
    // Compared before the erase, since item may refer to an element of this very list, as when a
    // caller passes one from Items().
    const bool wasSelected = item == selected;
    items.erase(place);
    if (wasSelected) Deselect(ItemDeselectReason::RemovedFromInventory);
    Changed(triggerChange);
}

void ItemsInventoryController::RemoveAll(bool triggerChange) {
    if (items.empty()) return Log.Debug("Inventory is already empty");
    if (selected) Deselect(ItemDeselectReason::RemovedFromInventory);
    items.clear();
    Changed(triggerChange);
}

void ItemsInventoryController::SelectItem(const IItemData::Ptr& item) {
    selected = item;
    Dispatcher->Dispatch(MemoryPalaceEngineEvent::InventoryItemsSelected, item);
}

void ItemsInventoryController::DeselectItem(const IItemData::Ptr& item) {
    // The null check is needed because with nothing selected a null item would equal selected and
    // announce a deselection of nothing.
    if (!item || item != selected) return Log.Warn("{0} is not selected", item ? item->Id() : ItemId::None);
    Deselect(ItemDeselectReason::Manual);
}

void ItemsInventoryController::Deselect(ItemDeselectReason reason) {
    // The exchange clears selected before Dispatch runs, so a listener that reads SelectedItem()
    // already gets null.
    Dispatcher->Dispatch(MemoryPalaceEngineEvent::InventoryItemsDeselected, std::exchange(selected, nullptr), reason);
}

void ItemsInventoryController::Changed(bool announce) {
    if (announce) Dispatcher->Dispatch(MemoryPalaceEngineEvent::InventoryChanged);
}
}
