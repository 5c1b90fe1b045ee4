/*
 * Holds the locks of a visit's rooms and the offer to unlock the one behind a door. The door
 * handlers are private, as they are reached through the event map alone, between
 * EnableRoomUnlockInPalace and DisableRoomUnlockInPalace.
 */
#pragma once
#include "framework/core/event_map.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

class RoomsLockController final : public VisitController, public IRoomsLockController {
public:
    void Initialize(const Components<RoomComponent>& rooms, const QStringList& unlockedRoomsAliases, bool unlockAll) override;
    void Dispose() override;
    bool IsUnlocked(RoomId room) const override;
    void OverloadUnlockByDefault(const std::vector<RoomOverloadInfo>& infos) override;
    void UnlockRoom(const QString& roomAlias) override;
    void EnableRoomUnlockInPalace() override;
    void DisableRoomUnlockInPalace() override;

private:
    void OnDoorApproach(DoorId, RoomId, RoomId opposite);
    void OnDoorLeave(DoorId, RoomId, RoomId opposite);
    /* None is stored before the event goes out, so the offer is already gone when listeners hear
       of it. */
    void WithdrawOffer() { AnnounceUnavailable(RoomsController->GetAlias(std::exchange(visit.roomToUnlock, RoomId::None))); }
    /* Takes an alias so that it can also be mapped straight to RoomUnlocked, which is dispatched
       with one. */
    void AnnounceUnavailable(const QString& alias) { EventMap->Dispatch(MemoryPalaceEngineEvent::UnlockRoomUnavailable, alias); }

    Inject<IEventMap> EventMap{this};
    Inject<IRoomsController> RoomsController{this};
    struct Visit {
        std::map<RoomId, std::shared_ptr<RoomComponent>> roomsById;
        RoomId roomToUnlock{};
        /* True while the handlers for doors and unlocking are mapped. */
        bool offers{};
    } visit;
};
}
