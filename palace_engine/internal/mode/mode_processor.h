#pragma once
#include "palace_engine/internal/mode/items_placement.h"
#include "palace_engine/internal/mode/room_passages.h"

namespace palace_engine {

// Carries out one mode. This base has what the modes have in common.
class IModeProcessor : public Object {
public:
    virtual bool RoomUnlockEnabled() const { return true; }
    virtual void CheckCanStart(const MemoryPalaceModeInfo&) const {} // throws when not; nothing has changed yet

    void Activate(const MemoryPalaceModeInfo& info) {
        Log.Debug("Activate");
        OnActivate(info);
    }

    void Deactivate() {
        Log.Debug("Deactivate");
        OnDeactivate();
    }

protected:
    using Events = MemoryPalaceEngineEvent;

    virtual void OnActivate(const MemoryPalaceModeInfo& info) = 0;
    virtual void OnDeactivate() = 0;

    // A room without items would never be complete.
    bool CanBeRecalled(RoomId room) const {
        return ModeController->CanBeRecreated(room) && Locks->IsUnlocked(room) && ItemsData->GetRoomItemsCount(room) > 0;
    }

    std::vector<RoomId> RoomsToRecall(std::vector<RoomId> among) const {
        std::erase_if(among, [&](RoomId room) { return !CanBeRecalled(room); });
        return among;
    }

    void StartRecall(const ItemsShowingInfo& showing, const Callback<RoomId>& onPlaced, bool mustBeCorrect) {
        Items->SetItemsShowInfo(showing);
        Inventory->RemoveAll(false);
        Placement->EnableItemsPlacement(onPlaced, mustBeCorrect);
    }

    // Markers take the place of the rooms' items, which go into the inventory.
    void AskFor(const std::vector<RoomId>& rooms) {
        Captions->SetCaptionsEnabled(false, true);
        ItemList items;
        for (const auto room : rooms) {
            Items->ShowMarkers(room);
            std::ranges::copy(ItemsData->GetRoomItems(room), std::back_inserter(items));
        }
        Inventory->AddItems(items, true, true);
    }

    void EndRecall(const std::vector<RoomId>& rooms) {
        Placement->DisableItemsPlacement();
        for (const auto room : rooms) Items->HideEverything(room); // all first: an item may have been placed in another room
        for (const auto room : rooms) Items->ShowCorrectItems(room);
        Inventory->RemoveAll(true);
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IModeController> ModeController{this};
    Inject<IRoomsController> Rooms{this};
    Inject<IItemsController> Items{this};
    Inject<IItemsDataController> ItemsData{this};
    Inject<IItemsCaptionsController> Captions{this};
    Inject<IItemsInventoryController> Inventory{this};
    Inject<ItemsPlacement> Placement{this};
    Inject<RoomPassages> Passages{this};
    Inject<IEventMap> EventMap{this};

private:
    Inject<IRoomsLockController> Locks{this};
};
}
