/*
 * Keeps which rooms are unlocked and, while this is enabled, announces when the player stands at a
 * door to a locked one. The lock state lives in the RoomComponents, and the map here finds them by
 * id, so Initialize has to come before the rest. Door events lead to UnlockRoomAvailable or
 * UnlockRoomUnavailable, and visit.roomToUnlock remembers the room offered last.
 */
#include "palace_engine/internal/rooms/rooms_lock_controller.h"
#include "palace_engine/internal/doors/doors.h"

namespace palace_engine {

void RoomsLockController::Initialize(const Components<RoomComponent>& rooms, const QStringList& unlockedRoomsAliases, bool unlockAll) {
    Begin("Is initialized already");
    for (const auto& room : rooms) {
        room->SetUnlocked(unlockAll || unlockedRoomsAliases.contains(room->alias));
        visit.roomsById[room->roomId] = room;
    }
}

void RoomsLockController::Dispose() {
    EventMap->UnmapAll();
    End(visit);
}

bool RoomsLockController::IsUnlocked(RoomId room) const {
    // An unknown room counts as locked, after an error in the log.
    if (visit.roomsById.contains(room)) return visit.roomsById.at(room)->IsUnlocked();
    Log.Error("There is no unlocked-info for the {0}!", room);
    return false;
}

void RoomsLockController::OverloadUnlockByDefault(const std::vector<RoomOverloadInfo>& infos) {
    // Infos whose alias leads to no room of this visit are passed over silently.
    for (const auto& info : infos)
        if (const auto room = RoomsController->GetRoomByAlias(info.alias); visit.roomsById.contains(room))
            visit.roomsById.at(room)->SetUnlockedByDefaultOverload(info.unlockedByDefault);
}

void RoomsLockController::UnlockRoom(const QString& roomAlias) {
    const auto room = RoomsController->GetRoomByAlias(roomAlias);
    if (!visit.roomsById.contains(room)) return Log.Error("No RoomComponent related to the {0}!", room);
    if (IsUnlocked(room)) return Log.Debug("{0} already unlocked", room);
    visit.roomsById.at(room)->SetUnlocked(true);
    // Goes out only on a change from locked to unlocked, since an unlocked room has returned
    // above.
    EventMap->Dispatch(MemoryPalaceEngineEvent::RoomUnlocked, roomAlias);
}

void RoomsLockController::EnableRoomUnlockInPalace() {
    // The exchange sets the flag and tests its old value at once, so a second call maps no handler
    // twice.
    if (std::exchange(visit.offers, true)) return Log.Warn("Room unlock option is enabled already!");
    EventMap->Map(MemoryPalaceEngineEvent::RoomUnlocked, this, &RoomsLockController::AnnounceUnavailable);
    EventMap->Map(DoorsEvent::OnDoorApproach, this, &RoomsLockController::OnDoorApproach);
    EventMap->Map(DoorsEvent::OnDoorLeave, this, &RoomsLockController::OnDoorLeave);
}

void RoomsLockController::DisableRoomUnlockInPalace() {
    if (!std::exchange(visit.offers, false)) return Log.Warn("Room unlock option is disabled already!");
    EventMap->UnmapAll();
    // An open offer is taken back here, because no door event will end it once the handlers are
    // unmapped.
    if (visit.roomToUnlock != RoomId::None) WithdrawOffer();
}

void RoomsLockController::OnDoorApproach(DoorId, RoomId, RoomId opposite) {
    // Stores the room and compares it with the one before: if 3 is stored, coming to a door to 3
    // again returns here, while a door to 4 stores 4 and goes on. An unlocked room returns before
    // the exchange and leaves the stored one alone.
    if (IsUnlocked(opposite) || std::exchange(visit.roomToUnlock, opposite) == opposite) return;
    EventMap->Dispatch(MemoryPalaceEngineEvent::UnlockRoomAvailable, RoomsController->GetAlias(opposite));
}

void RoomsLockController::OnDoorLeave(DoorId, RoomId, RoomId opposite) {
    // After a second door was approached before the first was left, leaving the first changes
    // nothing.
    if (!IsUnlocked(opposite) && opposite == visit.roomToUnlock) WithdrawOffer();
}
}
