/*
 * Sorts a scene's spawn points by door and answers where the player may stand. Initialize must
 * come first, since it fills the record that both lookups read. The last-used-door lookup picks a
 * door and a room, then leaves the point itself to GetSpawnPoint, which falls back to the initial
 * place.
 */
#include "palace_engine/internal/spawn_points/spawn_points_controller.h"

namespace palace_engine {

void SpawnPointsController::Initialize(const Components<SpawnPointComponent>& points, const Components<RoomComponent>& rooms) {
    Begin("Is initialized already!");
    for (const auto& point : points) visit.pointsByDoor[point->doorId].push_back(point);
    const auto point = std::ranges::find(points, SpawnPointType::Initial, &SpawnPointComponent::type);
    // A room with no spots in its tree counts as the hall; the first such room wins.
    const auto hall = std::ranges::find_if(rooms, [](const auto& room) { return room->SpotsTree.TotalCount == 0; });
    if (hall == rooms.end()) Log.Error("No initial room found!");
    if (hall == rooms.end() || point == points.end()) return Log.Error("Initial spawn point not found");
    Log.Debug("FindInitialSpawnPoint: {0}", *hall);
    visit.initial = SpawnPointData::At((*point)->Node(), (*hall)->roomId);
}

std::optional<SpawnPointData> SpawnPointsController::TryGetLastUsedDoorSpawnPoint(RoomId currentRoom, bool inside) const {
    // For a door between A and B with currentRoom A, inside gives A and outside gives B; if that
    // room is locked, the next door in the log is tried.
    for (const auto door : DoorsController->DoorsLog()) {
        const auto rooms = DoorsController->GetDoorRooms(door);
        if (std::ranges::count(rooms, currentRoom) == 0) continue;
        for (const auto room : rooms)
            if (RoomsLockController->IsUnlocked(room) && (room == currentRoom) == inside) return GetSpawnPoint(door, room);
    }
    return {};
}

SpawnPointData SpawnPointsController::GetSpawnPoint(DoorId door, RoomId insideRoom) const {
    if (!visit.pointsByDoor.contains(door)) return Initial("No spawn points relate to the {0} found!", door);
    const auto& points = visit.pointsByDoor.at(door);
    if (points.size() != 2) return Initial("Spawn points count related to the {0} doesn't equal 2!", door);
    for (const auto& point : points)
        if (point->roomId == insideRoom) return SpawnPointData::At(point->Node(), insideRoom);
    return Initial("There is no spawn point in the {0} pointed to the {1}", insideRoom, door);
}
}
