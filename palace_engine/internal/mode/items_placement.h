#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

// What the user has placed where during a recall, and whether a room is right.
class ItemsPlacement final : public Object {
public:
    bool PlacedItemMustBeCorrect() const { return itemMustBeCorrect; }

    // The callback gets the room of each placement.
    void EnableItemsPlacement(const Callback<RoomId>& onPlaced, bool mustBeCorrect);
    void DisableItemsPlacement();
    void Reset(); // whatever state a visit has left it in

    // An item that is only on show stays: it would be in the inventory for good.
    void CleanSpotAndUpdateInventory(ItemSpotComponent& spot);
    bool RoomIsRecreatedCorrectly(RoomId room) const;
    void InstantModeComplete();

private:
    template <class... Ts> bool IsNot(const Ts&... because) const {
        Log.Debug(because...);
        return false;
    }

    bool Forget(const ItemSpotComponent& spot, RoomId room);
    void OnItemPlaced(const IItemData::Ptr& item, const IItemSpot::Ptr& spot);

    Logger Log{this, LogLevel::Warning};
    Inject<IItemsController> ItemsController{this};
    Inject<IItemsDataController> ItemsDataController{this};
    Inject<IItemsInventoryController> Inventory{this};
    Inject<IEventMap> EventMap{this};
    OptionalCallback<RoomId> onItemPlaced; // while placing is enabled
    bool itemMustBeCorrect = false;
    std::map<RoomId, std::map<const IItemSpot*, ItemId>> placedItemsLog;
};
}
