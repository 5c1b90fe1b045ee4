/*
 * Passes settings on to the player and sends it back when it gets where it may not be. Room events
 * keep roomsLog, the rooms whose triggers it stands in. A room is checked once it is the one the
 * player has moved over to: it must be unlocked and joined by a door to the room left last. Being
 * in no room for a short while also leads back. Initialize comes first; without a player the
 * setters do nothing.
 */
#include "palace_engine/internal/player/player_controller.h"

namespace palace_engine {

PlayerComponent* PlayerController::CurrentPlayerInstance() const {
    return visit.player && visit.player->HasNode() ? visit.player.get() : nullptr;
}

void PlayerController::Initialize(std::shared_ptr<PlayerComponent> instance) {
    Log.Debug("SetPlayerInstance");
    if (std::exchange(isInitialized, true)) Log.Warn("Is initialized already!");
    // Must come before visit is replaced: it holds the ids of the pending calls, which could not
    // be cancelled without them.
    StopWatching();
    visit = {std::move(instance)};
    EventMap->Map(RoomsEvent::RoomActuallyExit, this, &PlayerController::OnRoomActuallyExit);
    EventMap->Map(RoomsEvent::RoomActuallyEnter, this, &PlayerController::OnRoomActuallyEnter);
    EventMap->Dispatch(MemoryPalaceEngineEvent::PlayerActivated);
}

void PlayerController::Dispose() {
    // Remembered up front, so that a Dispose with nothing initialized sends no PlayerDeactivated.
    const bool wasThere = isInitialized;
    StopWatching();
    if (PlayerExists()) visit.player->Node().Destroy();
    End(visit);
    if (wasThere) EventMap->Dispatch(MemoryPalaceEngineEvent::PlayerDeactivated);
}

void PlayerController::SetMovementEnabled(bool enabled) {
    if (IsSet("SetMovementEnabled: {0}", enabled)) visit.player->SetMovementEnabled(enabled);
}

void PlayerController::SetRotationEnabled(bool enabled) {
    if (IsSet("SetRotationEnabled: {0}", enabled)) visit.player->SetRotationEnabled(enabled);
}

void PlayerController::SetCameraRotationSpeed(double speed, double speedMin, double speedMax) {
    // A speed of 0.5 between 0.01 and 0.2 gives 0.105.
    if (IsSet("SetCameraRotationSpeed")) visit.player->SetRotationSpeed(std::lerp(speedMin, speedMax, speed));
}

void PlayerController::SetMovementSpeed(double speed, double speedMin, double speedMax) {
    // The multiplier is read from the current palace, so its instance must be set before this is
    // called.
    if (IsSet("SetMovementSpeed"))
        visit.player->SetMovementSpeed(std::lerp(speedMin, speedMax, speed) *
                                       MemoryPalaceController->CurrentPalaceInstance()->MovementSpeedMultiplier);
}

void PlayerController::SetAntiAliasingEnabled(bool enabled) {
    if (IsSet("SetAntiAliasingEnabled")) visit.player->SetAntiAliasing(enabled);
}

void PlayerController::SetPostProcessingEnabled(bool enabled) {
    if (IsSet("SetPostProcessingEnabled")) visit.player->SetPostProcessing(enabled);
}

void PlayerController::MovePlayerToSpawnPoint(const SpawnPointData& point) {
    if (!IsSet("MovePlayerToSpawnPoint")) return;
    // Calls still pending belong to the place being left; a late return would move the player a
    // second time.
    CancelDelayedCalls();
    // After a jump the way walked no longer counts: with no last room, the next one entered needs
    // to be unlocked but not joined by a door.
    visit.lastExitRoom = RoomId::None;
    visit.roomsLog.clear();
    visit.roomCheck = AsyncResolver->DelayedCall({this, &PlayerController::CheckRoomOnPlayerMoved}, MovedPlayerRoomCheckDelay);
    visit.player->MoveToSpawnPoint(point);
    // Sent after the move, so listeners find the player at the new place.
    EventMap->Dispatch(PlayerEvent::MovedToSpawnPoint, point);
}

void PlayerController::StopWatching() {
    EventMap->UnmapAll();
    CancelDelayedCalls();
}

void PlayerController::CancelDelayedCalls() {
    CancelDelayedReturn();
    if (AsyncResolver->CancelCall(visit.roomCheck)) Log.Debug("CancelDelayedRoomCheck");
}

void PlayerController::CancelDelayedReturn() {
    if (AsyncResolver->CancelCall(visit.delayedReturn)) Log.Warn("CancelDelayedReturn");
}

// The trigger of a room that the player stood in already reports no new entry.
void PlayerController::CheckRoomOnPlayerMoved() {
    // A trigger has reported a room since the move, so the log is right as it is.
    if (!visit.roomsLog.empty()) return Log.Debug("CheckRoomOnPlayerMoved: Cancelled");
    Log.Debug("CheckRoomOnPlayerMoved: Adding current room ({0}) to the rooms log. {0}", RoomsController->CurrentRoomId());
    visit.roomsLog.push_back(RoomsController->CurrentRoomId());
}

void PlayerController::OnRoomActuallyEnter(RoomId room) {
    Log.Debug("OnRoomActuallyEnter: {0}", room);
    // Only a player that was in no room is checked here. Where triggers overlap, the check waits
    // for the exit: going from A to B gives the log A, B, and leaving A has B checked against A.
    if (visit.roomsLog.empty()) {
        // The player is back in a room before the time ran out.
        CancelDelayedReturn();
        if (!RoomsLockController->IsUnlocked(room)) return Return("OnRoomActuallyEnter: the {0} is inappropriate to be in!", room);
        if (visit.lastExitRoom != RoomId::None && !DoorsController->RoomsConnectedViaDoor(room, visit.lastExitRoom))
            return Return("OnRoomActuallyEnter: player is not able to get from the {0} (last exit room) to the {1}!", visit.lastExitRoom,
                          room);
    }
    visit.roomsLog.push_back(room);
    Log.Debug("OnRoomActuallyEnter: {0} was added to the log", room);
}

void PlayerController::OnRoomActuallyExit(RoomId room) {
    Log.Debug("OnRoomActuallyExit: {0}", room);
    // A move empties the log, so the exit from the room it left erases nothing here and is not
    // taken for leaving the palace.
    if (std::erase(visit.roomsLog, room) == 0) return;
    visit.lastExitRoom = room;
    if (visit.roomsLog.empty()) {
        Log.Warn("OnRoomActuallyExit: starting delayed reaction to return the player back!");
        // Triggers may have gaps between them, so being in no room is allowed for
        // OutOfPalaceMaxTime.
        visit.delayedReturn = AsyncResolver->DelayedCall({this, &PlayerController::ReturnPlayer}, OutOfPalaceMaxTime);
        return;
    }
    // The room entered earliest among those the player is still in.
    const auto next = visit.roomsLog.front();
    if (!RoomsLockController->IsUnlocked(next)) return Return("OnRoomActuallyExit: the {0} is inappropriate to be in!", next);
    if (!DoorsController->RoomsConnectedViaDoor(next, room))
        return Return("OnRoomActuallyExit: player is not able to get from the {0} to the {1}!", room, next);
    Log.Debug("OnRoomActuallyExit: Everything's ok");
}

void PlayerController::ReturnPlayer() {
    // Looked up first, because MovePlayerToSpawnPoint resets lastExitRoom. Without a door used
    // there, the player goes to the initial spawn point.
    const auto atDoor = SpawnPointsController->TryGetLastUsedDoorSpawnPoint(visit.lastExitRoom, false);
    MovePlayerToSpawnPoint(atDoor.value_or(SpawnPointsController->InitialSpawnPoint()));
}
}
