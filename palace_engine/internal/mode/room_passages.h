#pragma once
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"

namespace palace_engine {

// The ways between rooms: which doors stand open, and where the player is put to enter a room.
class RoomPassages final : public Object {
public:
    // A door is open exactly when both its rooms are unlocked.
    void TryOpenDoorBetweenUnlockedRooms(DoorId door, bool immediate);

    // Sets the doors of all unlocked rooms at once, and gives those rooms.
    std::vector<RoomId> OpenUnlockedRooms();
    void MovePlayerToEntrance(RoomId room);
    void MovePlayerToStart() { PlayerController->MovePlayerToSpawnPoint(SpawnPoints->InitialSpawnPoint()); }

    // Looking into the room, from inside or outside its last used door. False when there is none.
    bool TryMovePlayerToLastUsedDoor(RoomId room, bool inside);

private:
    Logger Log{this, LogLevel::Warning};
    Inject<IModeController> ModeController{this};
    Inject<IRoomsController> RoomsController{this};
    Inject<IRoomsLockController> Locks{this};
    Inject<IDoorsController> DoorsController{this};
    Inject<ISpawnPointsController> SpawnPoints{this};
    Inject<IPlayerController> PlayerController{this};
};
}
