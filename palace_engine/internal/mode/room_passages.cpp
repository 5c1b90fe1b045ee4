/*
 * Keeps doors in step with the locks of the rooms they join, and chooses the spot where the player
 * stands on entering a room. OpenUnlockedRooms sends the doors of the unlocked rooms through
 * TryOpenDoorBetweenUnlockedRooms and hands those rooms back for the caller to fill.
 * MovePlayerToEntrance ranks the doors by what lies behind them and falls back to the start.
 */
#include "palace_engine/internal/mode/room_passages.h"

namespace palace_engine {

void RoomPassages::TryOpenDoorBetweenUnlockedRooms(DoorId door, bool immediate) {
    const auto rooms = DoorsController->GetDoorRooms(door);
    if (rooms.size() != 2) return Log.Error("Rooms count related to the {0} doesn't equal 2!", door);
    const bool open = Locks->IsUnlocked(rooms[0]) && Locks->IsUnlocked(rooms[1]);
    Log.Debug(open ? "Opening the door between {0} and {1}" : "Closing the door between {0} and {1}", rooms[0], rooms[1]);
    open ? DoorsController->OpenDoor(door, immediate) : DoorsController->CloseDoor(door, immediate);
}

std::vector<RoomId> RoomPassages::OpenUnlockedRooms() {
    auto rooms = RoomsController->Rooms();
    std::erase_if(rooms, [&](RoomId room) { return !Locks->IsUnlocked(room); });
    // A door between two unlocked rooms is met twice, once from each; the set lets it be handled
    // the first time.
    std::set<DoorId> handled;
    for (const auto room : rooms)
        for (const auto door : DoorsController->GetRoomDoors(room))
            if (handled.insert(door).second) TryOpenDoorBetweenUnlockedRooms(door, true);
    return rooms;
}

void RoomPassages::MovePlayerToEntrance(RoomId room) {
    enum Priority { FromHall, FromPreviousRoom, FromOtherRoom, Inside };
    // The map sorts by priority, so begin() is the best entrance. Entering room 3 with unlocked
    // rooms 2 and 4 beside it, both recreatable: 3 - 2 == 1 gives FromPreviousRoom, 3 - 4 gives
    // FromOtherRoom, and the door from 2 wins. Of equals, emplace keeps the first door found and
    // assignment the last.
    std::map<Priority, SpawnPointData> entrances;
    for (const auto door : DoorsController->GetRoomDoors(room)) {
        const auto rooms = DoorsController->GetDoorRooms(door);
        if (rooms.size() != 2) {
            Log.Warn("Rooms count related to the {0} doesn't equal 2!", door);
            continue;
        }
        // The comparison serves as an index: true (1) when room comes first, which picks the other
        // one.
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

bool RoomPassages::TryMovePlayerToLastUsedDoor(RoomId room, bool inside) {
    auto point = SpawnPoints->TryGetLastUsedDoorSpawnPoint(room, inside);
    if (point) PlayerController->MovePlayerToSpawnPoint(inside ? point->Rotate180() : *point);
    return point.has_value();
}
}
