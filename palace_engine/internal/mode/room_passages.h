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
    void TryOpenDoorBetweenUnlockedRooms(DoorId door, bool immediate) {
        const auto rooms = DoorsController->GetDoorRooms(door);
        if (rooms.size() != 2) return Log.Error("Rooms count related to the {0} doesn't equal 2!", door);
        const bool open = Locks->IsUnlocked(rooms[0]) && Locks->IsUnlocked(rooms[1]);
        Log.Debug(open ? "Opening the door between {0} and {1}" : "Closing the door between {0} and {1}", rooms[0], rooms[1]);
        open ? DoorsController->OpenDoor(door, immediate) : DoorsController->CloseDoor(door, immediate);
    }

    // Sets the doors of all unlocked rooms at once, and gives those rooms.
    std::vector<RoomId> OpenUnlockedRooms() {
        auto rooms = RoomsController->Rooms();
        std::erase_if(rooms, [&](RoomId room) { return !Locks->IsUnlocked(room); });
        std::set<DoorId> handled;
        for (const auto room : rooms)
            for (const auto door : DoorsController->GetRoomDoors(room))
                if (handled.insert(door).second) TryOpenDoorBetweenUnlockedRooms(door, true);
        return rooms;
    }

    void MovePlayerToEntrance(RoomId room) {
        enum Priority { FromHall, FromPreviousRoom, FromOtherRoom, Inside };
        std::map<Priority, SpawnPointData> entrances;
        for (const auto door : DoorsController->GetRoomDoors(room)) {
            const auto rooms = DoorsController->GetDoorRooms(door);
            if (rooms.size() != 2) {
                Log.Warn("Rooms count related to the {0} doesn't equal 2!", door);
                continue;
            }
            const auto neighbour = rooms[rooms[0] == room];
            if (!ModeController->CanBeRecreated(neighbour))
                entrances.emplace(FromHall, SpawnPoints->GetSpawnPoint(door, neighbour));
            else if (!Locks->IsUnlocked(neighbour))
                entrances.emplace(Inside, SpawnPoints->GetSpawnPoint(door, room).Rotate180());
            else if (ModeController->GetRoomNumber(room) - ModeController->GetRoomNumber(neighbour) == 1)
                entrances[FromPreviousRoom] = SpawnPoints->GetSpawnPoint(door, neighbour);
            else
                entrances[FromOtherRoom] = SpawnPoints->GetSpawnPoint(door, neighbour);
        }
        if (entrances.empty()) {
            Log.Warn("There is no proper entrance to the {0}", room);
            return MovePlayerToStart();
        }
        const auto& [priority, point] = *entrances.begin();
        Log.Debug("Entering a {0}. Priority is {1}.", RoomsController->GetName(room), int(priority));
        PlayerController->MovePlayerToSpawnPoint(point);
    }

    void MovePlayerToStart() { PlayerController->MovePlayerToSpawnPoint(SpawnPoints->InitialSpawnPoint()); }

    // Looking into the room, from inside or outside its last used door. False when there is none.
    bool TryMovePlayerToLastUsedDoor(RoomId room, bool inside) {
        auto point = SpawnPoints->TryGetLastUsedDoorSpawnPoint(room, inside);
        if (point) PlayerController->MovePlayerToSpawnPoint(inside ? point->Rotate180() : *point);
        return point.has_value();
    }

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
