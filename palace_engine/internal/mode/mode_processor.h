/*
 * Gives the modes a common frame: ModeController calls CheckCanStart, then Activate, and later
 * Deactivate, and the last two pass on to the hooks of the derived class. A recall goes through
 * StartRecall, AskFor and EndRecall in that order, because StartRecall empties the inventory that
 * AskFor fills.
 */
#pragma once
#include "palace_engine/internal/mode/items_placement.h"
#include "palace_engine/internal/mode/room_passages.h"

namespace palace_engine {

// Carries out one mode. This base has what the modes have in common.
class IModeProcessor : public Object {
public:
    // SwitchTo compares the answers of the old and the new processor, so the answer should not
    // change while a mode runs.
    virtual bool RoomUnlockEnabled() const { return true; }
    virtual void CheckCanStart(const MemoryPalaceModeInfo&) const {} // throws when not; nothing has changed yet
    void Activate(const MemoryPalaceModeInfo& info);
    void Deactivate();

protected:
    using Events = MemoryPalaceEngineEvent;

    virtual void OnActivate(const MemoryPalaceModeInfo& info) = 0;
    virtual void OnDeactivate() = 0;
    bool CanBeRecalled(RoomId room) const;
    std::vector<RoomId> RoomsToRecall(std::vector<RoomId> among) const;
    void StartRecall(const ItemsShowingInfo& showing, const Callback<RoomId>& onPlaced, bool mustBeCorrect);
    void AskFor(const std::vector<RoomId>& rooms);
    // Hides everything in the given rooms and then shows their correct items again.
    void EndRecall(const std::vector<RoomId>& rooms);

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
