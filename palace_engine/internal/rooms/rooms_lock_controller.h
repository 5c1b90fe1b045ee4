#pragma once
#include "framework/core/event_map.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

class RoomsLockController final : public VisitController, public IRoomsLockController {
public:
    void Initialize(const Components<RoomComponent>& rooms, const QStringList& unlockedRoomsAliases, bool unlockAll) override {
        Begin("Is initialized already");
        for (const auto& room : rooms) {
            room->SetUnlocked(unlockAll || unlockedRoomsAliases.contains(room->alias));
            roomsById[room->roomId] = room;
        }
    }

    void Dispose() override { End(roomsById); }

    bool IsUnlocked(RoomId room) const override {
        if (roomsById.contains(room)) return roomsById.at(room)->IsUnlocked();
        Log.Error("There is no unlocked-info for the {0}!", room);
        return false;
    }

    void OverloadUnlockByDefault(const std::vector<RoomOverloadInfo>& infos) override {
        for (const auto& info : infos)
            if (const auto room = RoomsController->GetRoomByAlias(info.alias); roomsById.contains(room))
                roomsById.at(room)->SetUnlockedByDefaultOverload(info.unlockedByDefault);
    }

    void UnlockRoom(const QString& roomAlias) override {
        const auto room = RoomsController->GetRoomByAlias(roomAlias);
        if (!roomsById.contains(room)) return Log.Error("No RoomComponent related to the {0}!", room);
        if (IsUnlocked(room)) return Log.Debug("{0} already unlocked", room);
        roomsById.at(room)->SetUnlocked(true);
        EventMap->Dispatch(MemoryPalaceEngineEvent::RoomUnlocked, roomAlias);
    }

    void EnableRoomUnlockInPalace() override {
        if (std::exchange(offers, true)) return Log.Warn("Room unlock option is enabled already!");
        EventMap->Map(MemoryPalaceEngineEvent::RoomUnlocked, this, &RoomsLockController::AnnounceUnavailable);
        EventMap->Map(DoorsEvent::OnDoorApproach, this, &RoomsLockController::OnDoorApproach);
        EventMap->Map(DoorsEvent::OnDoorLeave, this, &RoomsLockController::OnDoorLeave);
    }

    void DisableRoomUnlockInPalace() override {
        if (!std::exchange(offers, false)) return Log.Warn("Room unlock option is disabled already!");
        EventMap->UnmapAll();
        if (roomToUnlock != RoomId::None) WithdrawOffer();
    }

private:
    void OnDoorApproach(DoorId, RoomId, RoomId opposite) {
        if (IsUnlocked(opposite) || std::exchange(roomToUnlock, opposite) == opposite) return;
        EventMap->Dispatch(MemoryPalaceEngineEvent::UnlockRoomAvailable, RoomsController->GetAlias(opposite));
    }

    void OnDoorLeave(DoorId, RoomId, RoomId opposite) {
        if (!IsUnlocked(opposite) && opposite == roomToUnlock) WithdrawOffer();
    }

    void WithdrawOffer() { AnnounceUnavailable(RoomsController->GetAlias(std::exchange(roomToUnlock, RoomId::None))); }
    void AnnounceUnavailable(const QString& alias) { EventMap->Dispatch(MemoryPalaceEngineEvent::UnlockRoomUnavailable, alias); }

    Inject<IEventMap> EventMap{this};
    Inject<IRoomsController> RoomsController{this};
    std::map<RoomId, std::shared_ptr<RoomComponent>> roomsById;
    RoomId roomToUnlock{};
    bool offers = false;
};
}
