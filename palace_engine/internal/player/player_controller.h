#pragma once
#include "engine_layer/async_resolver.h"
#include "framework/core/event_map.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/palace/memory_palace_controller.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class PlayerController final : public VisitController, public IPlayerController {
public:
    PlayerComponent* CurrentPlayerInstance() const override {
        return visit.player && visit.player->HasNode() ? visit.player.get() : nullptr;
    }

    void Initialize(std::shared_ptr<PlayerComponent> instance) override {
        Log.Debug("SetPlayerInstance");
        if (std::exchange(isInitialized, true)) Log.Warn("Is initialized already!");
        StopWatching();
        visit = {std::move(instance)};
        EventMap->Map(RoomsEvent::RoomActuallyExit, this, &PlayerController::OnRoomActuallyExit);
        EventMap->Map(RoomsEvent::RoomActuallyEnter, this, &PlayerController::OnRoomActuallyEnter);
        EventMap->Dispatch(MemoryPalaceEngineEvent::PlayerActivated);
    }

    void Dispose() override {
        const bool wasThere = isInitialized;
        StopWatching();
        if (PlayerExists()) visit.player->Node().Destroy();
        End(visit);
        if (wasThere) EventMap->Dispatch(MemoryPalaceEngineEvent::PlayerDeactivated);
    }

    void SetMovementEnabled(bool enabled) override {
        if (IsSet("SetMovementEnabled: {0}", enabled)) visit.player->SetMovementEnabled(enabled);
    }

    void SetRotationEnabled(bool enabled) override {
        if (IsSet("SetRotationEnabled: {0}", enabled)) visit.player->SetRotationEnabled(enabled);
    }

    void SetCameraRotationSpeed(double speed, double speedMin, double speedMax) override {
        if (IsSet("SetCameraRotationSpeed")) visit.player->SetRotationSpeed(std::lerp(speedMin, speedMax, speed));
    }

    void SetMovementSpeed(double speed, double speedMin, double speedMax) override {
        if (IsSet("SetMovementSpeed"))
            visit.player->SetMovementSpeed(std::lerp(speedMin, speedMax, speed) *
                                           MemoryPalaceController->CurrentPalaceInstance()->MovementSpeedMultiplier);
    }

    void SetAntiAliasingEnabled(bool enabled) override {
        if (IsSet("SetAntiAliasingEnabled")) visit.player->SetAntiAliasing(enabled);
    }

    void SetPostProcessingEnabled(bool enabled) override {
        if (IsSet("SetPostProcessingEnabled")) visit.player->SetPostProcessing(enabled);
    }

    void MovePlayerToSpawnPoint(const SpawnPointData& point) override {
        if (!IsSet("MovePlayerToSpawnPoint")) return;
        CancelDelayedCalls();
        visit.lastExitRoom = RoomId::None;
        visit.roomsLog.clear();
        visit.roomCheck = AsyncResolver->DelayedCall({this, &PlayerController::CheckRoomOnPlayerMoved}, MovedPlayerRoomCheckDelay);
        visit.player->MoveToSpawnPoint(point);
        EventMap->Dispatch(PlayerEvent::MovedToSpawnPoint, point);
    }

private:
    static constexpr double OutOfPalaceMaxTime = 0.25, MovedPlayerRoomCheckDelay = 0.5;

    template <class... Ts> bool IsSet(const Ts&... operation) const {
        PlayerExists() ? Log.Debug(operation...) : Log.Debug("Player not set.");
        return PlayerExists();
    }

    void StopWatching() {
        EventMap->UnmapAll();
        CancelDelayedCalls();
    }

    void CancelDelayedCalls() {
        CancelDelayedReturn();
        if (AsyncResolver->CancelCall(visit.roomCheck)) Log.Debug("CancelDelayedRoomCheck");
    }

    void CancelDelayedReturn() {
        if (AsyncResolver->CancelCall(visit.delayedReturn)) Log.Warn("CancelDelayedReturn");
    }

    // The trigger of a room that the player stood in already reports no new entry.
    void CheckRoomOnPlayerMoved() {
        if (!visit.roomsLog.empty()) return Log.Debug("CheckRoomOnPlayerMoved: Cancelled");
        Log.Debug("CheckRoomOnPlayerMoved: Adding current room ({0}) to the rooms log. {0}", RoomsController->CurrentRoomId());
        visit.roomsLog.push_back(RoomsController->CurrentRoomId());
    }

    void OnRoomActuallyEnter(RoomId room) {
        Log.Debug("OnRoomActuallyEnter: {0}", room);
        if (visit.roomsLog.empty()) {
            CancelDelayedReturn();
            if (!RoomsLockController->IsUnlocked(room)) return Return("OnRoomActuallyEnter: the {0} is inappropriate to be in!", room);
            if (visit.lastExitRoom != RoomId::None && !DoorsController->RoomsConnectedViaDoor(room, visit.lastExitRoom))
                return Return("OnRoomActuallyEnter: player is not able to get from the {0} (last exit room) to the {1}!",
                              visit.lastExitRoom, room);
        }
        visit.roomsLog.push_back(room);
        Log.Debug("OnRoomActuallyEnter: {0} was added to the log", room);
    }

    void OnRoomActuallyExit(RoomId room) {
        Log.Debug("OnRoomActuallyExit: {0}", room);
        if (std::erase(visit.roomsLog, room) == 0) return;
        visit.lastExitRoom = room;
        if (visit.roomsLog.empty()) {
            Log.Warn("OnRoomActuallyExit: starting delayed reaction to return the player back!");
            visit.delayedReturn = AsyncResolver->DelayedCall({this, &PlayerController::ReturnPlayer}, OutOfPalaceMaxTime);
            return;
        }
        const auto next = visit.roomsLog.front();
        if (!RoomsLockController->IsUnlocked(next)) return Return("OnRoomActuallyExit: the {0} is inappropriate to be in!", next);
        if (!DoorsController->RoomsConnectedViaDoor(next, room))
            return Return("OnRoomActuallyExit: player is not able to get from the {0} to the {1}!", room, next);
        Log.Debug("OnRoomActuallyExit: Everything's ok");
    }

    template <class... Ts> void Return(const Ts&... because) {
        Log.Warn(because...);
        ReturnPlayer();
    }

    void ReturnPlayer() {
        const auto atDoor = SpawnPointsController->TryGetLastUsedDoorSpawnPoint(visit.lastExitRoom, false);
        MovePlayerToSpawnPoint(atDoor.value_or(SpawnPointsController->InitialSpawnPoint()));
    }

    Inject<ISpawnPointsController> SpawnPointsController{this};
    Inject<IRoomsController> RoomsController{this};
    Inject<IRoomsLockController> RoomsLockController{this};
    Inject<IDoorsController> DoorsController{this};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
    struct Visit {
        std::shared_ptr<PlayerComponent> player;
        std::vector<RoomId> roomsLog; // those that it is in, in the order entered
        RoomId lastExitRoom{};
        IAsyncResolver::CallId delayedReturn{}, roomCheck{};
    } visit;
};
}
