/*
 * Indexes a palace's doors by id and by room, and answers queries from these maps. Initialize
 * groups the triggers by door, configures each door that has exactly two, and listens to its
 * signals. An approach is then logged and sent on as an event, while a leave is just sent on.
 */
#include "palace_engine/internal/doors/doors_controller.h"

namespace palace_engine {

std::vector<DoorId> DoorsController::Doors() const {
    std::vector<DoorId> ids;
    for (const auto& [id, door] : visit.doorsById) ids.push_back(id);
    return ids;
}

void DoorsController::Initialize(const Components<DoorComponent>& doors, const Components<DoorTriggerComponent>& triggers) {
    Begin("Is initialized already");
    std::map<DoorId, Components<DoorTriggerComponent>> triggersByDoor;
    for (const auto& trigger : triggers) {
        auto& ofRoom = visit.doorsByRooms[trigger->roomId];
        // Two triggers of one door may share a room, which should list the door once.
        if (std::ranges::count(ofRoom, trigger->doorId) == 0) ofRoom.push_back(trigger->doorId);
        triggersByDoor[trigger->doorId].push_back(trigger);
    }
    for (const auto& door : doors) {
        // Emplace leaves the first door in place and reports the duplicate, which stops the
        // initialization.
        if (!visit.doorsById.emplace(door->doorId, door).second)
            throw std::runtime_error(Format("Two doors have one id: {0}", door->doorId).toStdString());
        // A door without triggers gets an empty list here and so takes the warning branch.
        const auto& its = triggersByDoor[door->doorId];
        // Otherwise the door stays known by id but unconfigured, with no connected rooms.
        if (its.size() == 2)
            door->Configure(*its[0], *its[1]);
        else
            Log.Warn("Triggers count related to the {0} doesn't equal 2!", door->doorId);
        visit.bindings.Add(door->OnApproach, {this, &DoorsController::OnApproach});
        visit.bindings.Add(door->OnLeave, {this, &DoorsController::OnLeave});
    }
    for (const auto& [id, its] : triggersByDoor)
        if (!visit.doorsById.contains(id)) Log.Warn("No triggers related to the {0} found!", id);
}

Vector3 DoorsController::GetDoorPosition(DoorId door) const {
    if (visit.doorsById.contains(door)) return visit.doorsById.at(door)->Node().Position();
    Log.Error("No {0} found!", door);
    return {};
}

std::vector<DoorId> DoorsController::GetRoomDoors(RoomId room) const {
    if (visit.doorsByRooms.contains(room)) return visit.doorsByRooms.at(room);
    Log.Warn("No doors related to the {0} found", room);
    return {};
}

std::vector<RoomId> DoorsController::GetDoorRooms(DoorId id) const {
    const auto* door = Find(id, "No rooms related to the {0} found");
    return door ? door->ConnectedRooms : std::vector<RoomId>();
}

bool DoorsController::RoomsConnectedViaDoor(RoomId a, RoomId b) const {
    // Goes through the doors of the first room and looks for the second among the rooms each door
    // connects.
    return std::ranges::any_of(GetRoomDoors(a), [&](DoorId door) { return std::ranges::count(GetDoorRooms(door), b) > 0; });
}

void DoorsController::OpenDoor(DoorId id, bool immediate) {
    if (auto* door = Find(id, "No door with id: {0} found!")) door->Open(immediate);
}

void DoorsController::CloseDoor(DoorId id, bool immediate) {
    if (auto* door = Find(id, "No door with id: {0} found!")) door->Close(immediate);
}

// The caller's text is the warning, with the id filled in; callers must expect null.
DoorComponent* DoorsController::Find(DoorId id, const char* otherwise) const {
    if (visit.doorsById.contains(id)) return visit.doorsById.at(id).get();
    Log.Warn(otherwise, id);
    return nullptr;
}

void DoorsController::OnApproach(DoorId door, RoomId current, RoomId opposite) {
    // With six doors logged the oldest goes first, so the log never grows past six.
    if (visit.log.size() > MaxDoorIdsCap) visit.log.pop_back();
    // A door met again moves to the front: B after A, B gives B, A.
    std::erase(visit.log, door);
    visit.log.insert(visit.log.begin(), door);
    // Sent last, so that listeners find this door at the front of DoorsLog.
    Dispatcher->Dispatch(DoorsEvent::OnDoorApproach, door, current, opposite);
}
}
