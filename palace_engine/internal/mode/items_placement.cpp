/*
 * Keeps a log of what the user has placed, by room and spot, and judges rooms by it. A mode
 * enables placing with a callback, which doubles as the on/off flag; each ItemPlacedInternal event
 * is then logged, taken out of the inventory and reported through that callback. Disabling, or
 * Reset at the end of a visit, drops the log, the callback and the event mappings together.
 */
#include "palace_engine/internal/mode/items_placement.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

void ItemsPlacement::EnableItemsPlacement(const Callback<RoomId>& onPlaced, bool mustBeCorrect) {
    if (onItemPlaced) return Log.Warn("Items placement is enabled already!");
    onItemPlaced = onPlaced;
    itemMustBeCorrect = mustBeCorrect;
    EventMap->Map(ItemsEvent::MarkerClicked, this,
                  [this](ItemSpotComponent* spot) { EventMap->Dispatch(MemoryPalaceEngineEvent::SpotClicked, shared(spot)); });
    EventMap->Map(MemoryPalaceEngineEvent::ItemPlacedInternal, this, &ItemsPlacement::OnItemPlaced);
}

void ItemsPlacement::DisableItemsPlacement() {
    if (!onItemPlaced) return Log.Warn("Items placement is disabled already!");
    Reset();
}

void ItemsPlacement::Reset() {
    onItemPlaced = {};
    itemMustBeCorrect = false;
    placedItemsLog.clear();
    EventMap->UnmapAll();
}

void ItemsPlacement::CleanSpotAndUpdateInventory(ItemSpotComponent& spot) {
    const auto room = ItemsDataController->GetRoomBySpot(spot);
    if (!placedItemsLog.contains(room)) return Log.Warn("Placed items log doesn't know about the {0}", room);
    // A spot that is not in the log holds nothing the user placed, so its item is left alone.
    if (!Forget(spot, room)) return;
    const auto removal = ItemsController->RemoveItemFromSpot(spot);
    // Removing one item can clear other spots with it, and their entries must go too, or the
    // room's count would be wrong.
    for (const auto& cleared : removal.spots)
        if (cleared.get() != &spot) Forget(*cleared, room);
    Inventory->AddItems(removal.items, false, true);
}

bool ItemsPlacement::RoomIsRecreatedCorrectly(RoomId room) const {
    if (!onItemPlaced) {
        Log.Warn("Item placement is disabled. Don't try to check whether room is recreated correctly!");
        return false;
    }
    if (!placedItemsLog.contains(room)) return IsNot("Items were not placed in the {0}", room);
    const auto& placed = placedItemsLog.at(room);
    // With the counts equal, the loop below has only to find no wrong item: two right ones out of
    // three end here.
    if (std::ssize(placed) != ItemsDataController->GetRoomItemsCount(room))
        return IsNot("The quantity of placed items doesn't meet the {0}'s capacity", room);
    for (const auto& [spot, item] : placed)
        if (item != spot->ConfiguredItemId()) return IsNot("{0} is not on its correct place. Recreation is not correct", item);
    Log.Debug("{0} is recreated correctly!", room);
    return true;
}

void ItemsPlacement::InstantModeComplete() {
    const auto spots = ItemsController->SpotsWithMarkers();
    // Each placing can run the mode's callback, which may disable placing and so end the loop
    // early.
    for (auto spot = spots.rbegin(); spot != spots.rend() && onItemPlaced; ++spot) {
        Log.Debug("InstantModeComplete: {0}", (*spot)->ConfiguredItemId());
        ItemsController->TryPlaceItemOnSpotAndShowDependentMarkers(ItemsDataController->GetItemDataById((*spot)->ConfiguredItemId()),
                                                                   **spot, true);
    }
}

bool ItemsPlacement::Forget(const ItemSpotComponent& spot, RoomId room) {
    return placedItemsLog.at(room).erase(&spot) ||
           IsNot("Placed items log doesn't know about the {0} on the {1}'s spot in the {2}", spot, spot.ConfiguredItemId(), room);
}

void ItemsPlacement::OnItemPlaced(const IItemData::Ptr& item, const IItemSpot::Ptr& spot) {
    const auto room = ItemsDataController->GetRoomBySpot(*spot);
    placedItemsLog[room][spot.get()] = item->Id();
    // Must come before the callback, as CreationProcessor takes an empty inventory there as the
    // sign that all is placed.
    Inventory->RemoveItem(item, true);
    // The copy keeps the callable alive when Reset clears the member during the call.
    const auto callback = onItemPlaced; // it may end the mode
    callback(room);
}
}
