/*
 * Implements the modes for looking around, recalling one room, recalling the whole palace and
 * placing items freely. The last three first enable placing with an emptied inventory, then open
 * the unlocked rooms and have markers take the place of the items asked for. From there each
 * placement arrives in OnItemPlaced, which decides whether the work is complete and dispatches the
 * event for it.
 */
#include "palace_engine/internal/mode/mode_processors.h"

namespace palace_engine {

void ExplorationProcessor::OnActivate(const MemoryPalaceModeInfo& info) {
    if (info.MovePlayerOnModeSwitch) MovePlayer(info.StartRoomAlias);
    Items->SetItemsShowInfo({MarkerKind::Number});
    Captions->ShowNotes();
    Captions->SetMode(CaptionsMode::Distance, false);
    Captions->SetCaptionsEnabled(true, false);
    for (const auto room : Passages->OpenUnlockedRooms()) Items->ShowCorrectItems(room);
    Offer->EnableSingleRoomRecreation([this](RoomId room) { return CanBeRecalled(room); }, false);
}

void ExplorationProcessor::OnDeactivate() {
    Offer->DisableSingleRoomRecreation();
    Captions->HideNotes();
}

void ExplorationProcessor::MovePlayer(const QString& startRoomAlias) {
    // A start room that is found wins; failing that, the player goes to a last used door, and to
    // the start if that does not work out either.
    const auto startRoom = startRoomAlias.isEmpty() ? RoomId::None : Rooms->GetRoomByAlias(startRoomAlias);
    if (startRoom != RoomId::None)
        Passages->MovePlayerToEntrance(startRoom);
    else if (!Passages->TryMovePlayerToLastUsedDoor(Rooms->CurrentRoomId(), true))
        Passages->MovePlayerToStart();
}

void SingleRoomProcessor::OnActivate(const MemoryPalaceModeInfo& info) {
    recalled = Rooms->GetRoomByAlias(info.StartRoomAlias);
    // The player is moved in spite of the flag when the current room is not the one to recall.
    const bool moves = info.MovePlayerOnModeSwitch || Rooms->CurrentRoomId() != recalled;
    if (moves && !Passages->TryMovePlayerToLastUsedDoor(recalled, false)) Passages->MovePlayerToEntrance(recalled);
    StartRecall({MarkerKind::Number, info.PalaceIndexingOverride.value_or(false)}, {this, &SingleRoomProcessor::OnItemPlaced}, true);
    for (const auto room : Passages->OpenUnlockedRooms())
        if (room != recalled) Items->ShowCorrectItems(room);
    ModeController->SetActiveRecreateRoom(recalled);
    // The lambda reads recalled when it is asked, not now, and so leaves out the room in progress.
    Offer->EnableSingleRoomRecreation([this](RoomId room) { return room != recalled && CanBeRecalled(room); }, true);
    AskFor({recalled});
}

void SingleRoomProcessor::OnDeactivate() {
    Offer->DisableSingleRoomRecreation();
    EndRecall({std::exchange(recalled, RoomId::None)});
}

void SingleRoomProcessor::OnItemPlaced(RoomId) {
    // The room of the placement is ignored, as only the recalled one counts here.
    if (!Placement->RoomIsRecreatedCorrectly(recalled)) return Log.Debug("{0} is not recreated correctly!", recalled);
    EventMap->Dispatch(Events::RecreateSingleRoomComplete, Rooms->GetAlias(recalled));
}

void WholePalaceProcessor::Start(const MemoryPalaceModeInfo& info, const ItemsShowingInfo& showing, bool mustBeCorrect) {
    if (info.MovePlayerOnModeSwitch) Passages->MovePlayerToStart();
    StartRecall(showing, {this, &WholePalaceProcessor::OnItemPlaced}, mustBeCorrect);
    roomsToRecreate = RoomsToRecall(Passages->OpenUnlockedRooms());
    AskFor(roomsToRecreate);
}

void EntirePalaceProcessor::OnActivate(const MemoryPalaceModeInfo& info) {
    Start(info, {MarkerKind::Number, info.PalaceIndexingOverride.value_or(true)}, true);
}

void EntirePalaceProcessor::OnItemPlaced(RoomId room) {
    if (!Placement->RoomIsRecreatedCorrectly(room) || std::erase(roomsToRecreate, room) == 0) return; // a room counts once
    // Read before the event goes out, as a listener may start a mode and fill the list anew.
    const bool allDone = roomsToRecreate.empty();
    EventMap->Dispatch(Events::RecreateEntirePalaceRoomComplete, Rooms->GetAlias(room), allDone);
    if (allDone) EventMap->Dispatch(Events::RecreateEntirePalaceComplete);
}

void CreationProcessor::OnActivate(const MemoryPalaceModeInfo& info) {
    Start(info, {.kind = MarkerKind::Size, .ShowAccessories = false, .PlaceWithAccessories = true}, false);
}

void CreationProcessor::OnItemPlaced(RoomId) {
    // Right or wrong places do not matter here. The item just placed has left the inventory
    // already, so a count of 0 means that it was the last.
    if (Inventory->ItemsCount() == 0) EventMap->Dispatch(Events::RecreateCreationComplete);
}
}
