#include "palace_engine/internal/rooms/rooms_lock_controller.h"
#include "palace_engine/internal/doors/doors.h"

namespace palace_engine {

void RoomsLockController::Initialize(const Components<RoomComponent>& rooms, const QStringList& unlockedRoomsAliases, bool unlockAll) {
    Begin("Is initialized already");
    for (const auto& room : rooms) {
        room->SetUnlocked(unlockAll || unlockedRoomsAliases.contains(room->alias));
        roomsById[room->roomId] = room;
    }
}

bool RoomsLockController::IsUnlocked(RoomId room) const {
    if (roomsById.contains(room)) return roomsById.at(room)->IsUnlocked();
    Log.Error("There is no unlocked-info for the {0}!", room);
    return false;
}

void RoomsLockController::OverloadUnlockByDefault(const std::vector<RoomOverloadInfo>& infos) {
    for (const auto& info : infos)
        if (const auto room = RoomsController->GetRoomByAlias(info.alias); roomsById.contains(room))
            roomsById.at(room)->SetUnlockedByDefaultOverload(info.unlockedByDefault);
}

void RoomsLockController::UnlockRoom(const QString& roomAlias) {
    const auto room = RoomsController->GetRoomByAlias(roomAlias);
    if (!roomsById.contains(room)) return Log.Error("No RoomComponent related to the {0}!", room);
    if (IsUnlocked(room)) return Log.Debug("{0} already unlocked", room);
    roomsById.at(room)->SetUnlocked(true);
    EventMap->Dispatch(MemoryPalaceEngineEvent::RoomUnlocked, roomAlias);
}

void RoomsLockController::EnableRoomUnlockInPalace() {
    if (std::exchange(offers, true)) return Log.Warn("Room unlock option is enabled already!");
    EventMap->Map(MemoryPalaceEngineEvent::RoomUnlocked, this, &RoomsLockController::AnnounceUnavailable);
    EventMap->Map(DoorsEvent::OnDoorApproach, this, &RoomsLockController::OnDoorApproach);
    EventMap->Map(DoorsEvent::OnDoorLeave, this, &RoomsLockController::OnDoorLeave);
}

void RoomsLockController::DisableRoomUnlockInPalace() {
    if (!std::exchange(offers, false)) return Log.Warn("Room unlock option is disabled already!");
    EventMap->UnmapAll();
    if (roomToUnlock != RoomId::None) WithdrawOffer();
}

void RoomsLockController::OnDoorApproach(DoorId, RoomId, RoomId opposite) {
    if (IsUnlocked(opposite) || std::exchange(roomToUnlock, opposite) == opposite) return;
    EventMap->Dispatch(MemoryPalaceEngineEvent::UnlockRoomAvailable, RoomsController->GetAlias(opposite));
}

void RoomsLockController::OnDoorLeave(DoorId, RoomId, RoomId opposite) {
    if (!IsUnlocked(opposite) && opposite == roomToUnlock) WithdrawOffer();
}
}
