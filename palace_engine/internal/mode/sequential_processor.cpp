/*
 * Leads the player through a queue of rooms in a cycle driven by events: ShowItems shows the
 * solution, StartRecreation asks for it back, and OnItemPlaced notices the finished room and takes
 * the next. The two steps that wait for the app are mapped with MapOnce by the step before them.
 * The state of one activation lives in run, which OnDeactivate replaces with an empty one.
 */
#include "palace_engine/internal/mode/sequential_processor.h"

namespace palace_engine {

void SequentialProcessor::CheckCanStart(const MemoryPalaceModeInfo& info) const {
    if (SequenceOf(info).empty()) throw NoRoomToRecallException();
}

// TakeNextRoom needs a filled queue, which CheckCanStart demands. It comes before the loop over
// unlocked rooms because ProcessUnlockedRoom leaves out run.current.
void SequentialProcessor::OnActivate(const MemoryPalaceModeInfo& info) {
    run = {info, SequenceOf(info)};
    TakeNextRoom();
    StartRecall({MarkerKind::Number, info.PalaceIndexingOverride.value_or(true)}, {this, &SequentialProcessor::OnItemPlaced}, true);
    for (const auto room : Passages->OpenUnlockedRooms()) ProcessUnlockedRoom(room);
    EventMap->Map(Events::RoomUnlocked, this, &SequentialProcessor::OnRoomUnlocked);
    ShowItems();
}

void SequentialProcessor::OnDeactivate() {
    AsyncResolver->CancelCall(callId);
    EventMap->UnmapAll();
    ModeController->SetActiveRecreateRoom(RoomId::None);
    EndRecall({std::exchange(run, Run()).current});
}

bool SequentialProcessor::IsChosen(const MemoryPalaceModeInfo& info, RoomId room) const {
    return !info.SpecificSequentialRooms || info.SpecificSequentialRooms->contains(Rooms->GetAlias(room));
}

// Keeps the order given by RoomsToRecall and drops repeats: 1, 2, 1 becomes 1, 2.
std::deque<RoomId> SequentialProcessor::SequenceOf(const MemoryPalaceModeInfo& info) const {
    std::deque<RoomId> rooms;
    for (const auto room : RoomsToRecall(Rooms->GetRoomsInOrder()))
        if (IsChosen(info, room) && std::ranges::count(rooms, room) == 0) rooms.push_back(room);
    return rooms;
}

void SequentialProcessor::ProcessUnlockedRoom(RoomId room) {
    if (room == run.current) return Log.Debug("ProcessUnlockedRoom: {0}. Same as current.", room);
    const bool comesLater = IsChosen(run.info, room);
    Log.Debug(comesLater ? "ProcessUnlockedRoom: {0}. Hiding items." : "ProcessUnlockedRoom: {0}. Showing items.", room);
    comesLater ? Items->HideEverything(room) : Items->ShowCorrectItems(room);
}

void SequentialProcessor::TakeNextRoom() {
    run.current = run.sequence.front();
    run.sequence.pop_front();
    ModeController->SetActiveRecreateRoom(run.current);
}

void SequentialProcessor::ShowItems() {
    // Hiding comes first: the current room may itself be newly unlocked, and its items must end up
    // visible.
    for (const auto room : std::exchange(run.justAddedRooms, {})) Items->HideEverything(room);
    Items->ShowCorrectItems(run.current);
    Captions->SetMode(CaptionsMode::Permanent, false);
    for (const auto& spot : Items->SpotsWithItems())
        Captions->SetCaptionsEnabled(*spot, ItemsData->GetRoomBySpot(*spot) == run.current, true);
    Passages->MovePlayerToEntrance(run.current);
    EventMap->MapOnce(ModesEvent::SequentialStartRecreationInTheNextRoom, this, &SequentialProcessor::StartRecreation);
    // Repeats until StartRecreation or OnDeactivate cancels it, so the app can hear more than once
    // that the player is in the room.
    callId = AsyncResolver->IntervalCall({this, &SequentialProcessor::CheckCurrentRoom}, CheckInterval);
    EventMap->Dispatch(Events::RecreateSequentialNextRoomWithItemsReady);
}

void SequentialProcessor::CheckCurrentRoom() {
    Log.Debug("CheckCurrentRoom");
    if (Rooms->CurrentRoomId() == run.current) EventMap->Dispatch(Events::RecreateSequentialPlayerIsInActiveRoom);
}

void SequentialProcessor::StartRecreation() {
    AsyncResolver->CancelCall(callId);
    AskFor({run.current});
    if (run.info.MovePlayerOnModeSwitch || Rooms->CurrentRoomId() != run.current) Passages->MovePlayerToEntrance(run.current);
    EventMap->Dispatch(Events::RecreateSequentialNextRoomRecreationReady);
}

void SequentialProcessor::OnItemPlaced(RoomId) {
    const auto alias = Rooms->GetAlias(run.current);
    // The last room stays current after it is finished; recreatedRooms keeps a further placement
    // there from reporting it again.
    if (!Placement->RoomIsRecreatedCorrectly(run.current) || run.recreatedRooms.contains(alias)) return;
    run.recreatedRooms += alias;
    const auto recreated = run.recreatedRooms; // a listener may end the mode
    // Read before TakeNextRoom shortens the queue. With A current and B queued, finishing A sends
    // (A, false) and makes B current; finishing B finds the queue empty and sends (B, true), then
    // the list A, B.
    const bool isLast = run.sequence.empty();
    if (!isLast) {
        TakeNextRoom();
        EventMap->MapOnce(ModesEvent::SequentialShowItemsInTheNextRoom, this, &SequentialProcessor::ShowItems);
    }
    EventMap->Dispatch(Events::RecreateSequentialActiveRoomComplete, alias, isLast);
    if (isLast) EventMap->Dispatch(Events::RecreateSequentialComplete, recreated);
}

// A room unlocked midway goes to the end of the queue, whatever its place in the palace. Its items
// are hidden by the next ShowItems, not here.
void SequentialProcessor::OnRoomUnlocked(const QString& alias) {
    Log.Debug("OnRoomUnlocked {0}", alias);
    const auto room = Rooms->GetRoomByAlias(alias);
    if (!IsChosen(run.info, room) || !CanBeRecalled(room)) return;
    run.sequence.push_back(room);
    run.justAddedRooms.push_back(room);
}
}
