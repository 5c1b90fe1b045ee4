/*
 * Keeps the player of a visit together with the trace of its way through the rooms. Public calls
 * act on the player at once, while room events and two delayed calls work on the trace and may end
 * in ReturnPlayer. All of that state sits in one Visit, so that it can be replaced as a whole.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "framework/core/event_map.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/palace/memory_palace.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class PlayerController final : public VisitController, public IPlayerController {
public:
    PlayerComponent* CurrentPlayerInstance() const override;
    void Initialize(std::shared_ptr<PlayerComponent> instance) override;
    void Dispose() override;
    void SetMovementEnabled(bool enabled) override;
    void SetRotationEnabled(bool enabled) override;
    void SetCameraRotationSpeed(double speed, double speedMin, double speedMax) override;
    void SetMovementSpeed(double speed, double speedMin, double speedMax) override;
    void SetAntiAliasingEnabled(bool enabled) override;
    void SetPostProcessingEnabled(bool enabled) override;
    void MovePlayerToSpawnPoint(const SpawnPointData& point) override;

private:
    // Seconds: how long the player may be in no room, and how long the triggers have to report one
    // after a move.
    static constexpr double OutOfPalaceMaxTime = 0.25, MovedPlayerRoomCheckDelay = 0.5;

    // Guards the calls that need a player: logs the operation and tells whether it can go on. A
    // player that has lost its node counts as none.
    template <class... Ts> bool IsSet(const Ts&... operation) const {
        PlayerExists() ? Log.Debug(operation...) : Log.Debug("Player not set.");
        return PlayerExists();
    }

    void StopWatching();
    void CancelDelayedCalls();
    void CancelDelayedReturn();
    void CheckRoomOnPlayerMoved();
    void OnRoomActuallyEnter(RoomId room);
    void OnRoomActuallyExit(RoomId room);

    // Gives back nothing, so a handler can log, send the player back and leave in one return
    // statement.
    template <class... Ts> void Return(const Ts&... because) {
        Log.Warn(because...);
        ReturnPlayer();
    }

    void ReturnPlayer();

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
        // None after a move, which waives the door check for the next room.
        RoomId lastExitRoom{};
        IAsyncResolver::CallId delayedReturn{}, roomCheck{};
    } visit;
};
}
