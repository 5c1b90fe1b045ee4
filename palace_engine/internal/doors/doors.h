/*
 * Describes how the rest of the engine asks about doors and moves them. Initialize takes the door
 * and trigger components of a palace, queries and commands then work by id, and the two events
 * report the player at a door.
 */
#pragma once
#include "framework/core/event.h"
#include "palace_engine/internal/doors/door_components.h"

namespace palace_engine {

// Each with the door, the player's room and the opposite one.
struct DoorsEvent {
    inline static constexpr Event<DoorId, RoomId, RoomId> OnDoorApproach{type<DoorsEvent>, "OnDoorApproach"};
    inline static constexpr Event<DoorId, RoomId, RoomId> OnDoorLeave{type<DoorsEvent>, "OnDoorLeave"};
};

class IDoorsController {
public:
    virtual ~IDoorsController() = default;
    virtual std::vector<DoorId> Doors() const = 0;
    virtual const std::vector<DoorId>& DoorsLog() const = 0; // those approached since the last placement, the latest first
    virtual void Initialize(const Components<DoorComponent>& doors, const Components<DoorTriggerComponent>& triggers) = 0;
    virtual void Dispose() = 0;
    virtual Vector3 GetDoorPosition(DoorId door) const = 0;
    // Empty, with a warning, for a room without door triggers.
    virtual std::vector<DoorId> GetRoomDoors(RoomId room) const = 0;
    virtual std::vector<RoomId> GetDoorRooms(DoorId door) const = 0;
    virtual bool RoomsConnectedViaDoor(RoomId a, RoomId b) const = 0;
    virtual void ResetDoorsLog() = 0;
    // An unknown id gives a warning, but a door that was never configured throws.
    virtual void OpenDoor(DoorId door, bool immediate) = 0;
    virtual void CloseDoor(DoorId door, bool immediate) = 0;
};
}
