#pragma once
#include "engine/format.h"
#include "palace_engine/internal/rooms/room_components.h"

namespace palace_engine {

// A place for the player's feet, and where it looks.
struct SpawnPointData {
    RoomId roomId{};
    Vector3 position;
    Quaternion Rotation;
    static SpawnPointData At(const SpaceNode& node, RoomId room) { return {room, node.Position(), node.Rotation()}; }
    SpawnPointData& Rotate180() {
        Rotation = Quaternion::FromEuler({0, 180, 0}) * Rotation;
        return *this;
    }
};

struct SpawnPointComponent final : SpaceBehaviour {
    SpawnPointType type{};
    RoomId roomId{}; // that it stands in
    DoorId doorId{}; // that it faces

    QString ToString() const { return Format("type: {0} room: {1} door: {2}", type, roomId, doorId); }
};

class ISpawnPointsController {
public:
    virtual ~ISpawnPointsController() = default;
    virtual SpawnPointData InitialSpawnPoint() const = 0;
    virtual void Initialize(const Components<SpawnPointComponent>& points, const Components<RoomComponent>& rooms) = 0;
    virtual void Dispose() = 0;
    // At the room's door that was approached last: inside the room, or beyond the door. Never in a locked room.
    virtual std::optional<SpawnPointData> TryGetLastUsedDoorSpawnPoint(RoomId currentRoom, bool inside) const = 0;
    virtual SpawnPointData GetSpawnPoint(DoorId door, RoomId insideRoom) const = 0; // failing that, the initial one
};
}
