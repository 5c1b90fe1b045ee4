#include "palace_engine/internal/mode/mode_processor.h"

namespace palace_engine {

void IModeProcessor::Activate(const MemoryPalaceModeInfo& info) {
    Log.Debug("Activate");
    OnActivate(info);
}

void IModeProcessor::Deactivate() {
    Log.Debug("Deactivate");
    OnDeactivate();
}

// A room without items would never be complete.
bool IModeProcessor::CanBeRecalled(RoomId room) const {
    return ModeController->CanBeRecreated(room) && Locks->IsUnlocked(room) && ItemsData->GetRoomItemsCount(room) > 0;
}

std::vector<RoomId> IModeProcessor::RoomsToRecall(std::vector<RoomId> among) const {
    std::erase_if(among, [&](RoomId room) { return !CanBeRecalled(room); });
    return among;
}

void IModeProcessor::StartRecall(const ItemsShowingInfo& showing, const Callback<RoomId>& onPlaced, bool mustBeCorrect) {
    Items->SetItemsShowInfo(showing);
    Inventory->RemoveAll(false);
    Placement->EnableItemsPlacement(onPlaced, mustBeCorrect);
}

// Markers take the place of the rooms' items, which go into the inventory.
void IModeProcessor::AskFor(const std::vector<RoomId>& rooms) {
    Captions->SetCaptionsEnabled(false, true);
    ItemList items;
    for (const auto room : rooms) {
        Items->ShowMarkers(room);
        std::ranges::copy(ItemsData->GetRoomItems(room), std::back_inserter(items));
    }
    Inventory->AddItems(items, true, true);
}

void IModeProcessor::EndRecall(const std::vector<RoomId>& rooms) {
    Placement->DisableItemsPlacement();
    for (const auto room : rooms) Items->HideEverything(room); // all first: an item may have been placed in another room
    for (const auto room : rooms) Items->ShowCorrectItems(room);
    Inventory->RemoveAll(true);
}
}
