/*
 * Knows the rooms of a palace and decides which one is current. Initialize fills the lookups and
 * listens to the rooms; their signals are passed on as raw events and also kept in visit.log,
 * newest first. MakeCurrent is the one place that changes the current room and reports it. Names
 * and order can be overloaded once per visit.
 */
#include "palace_engine/internal/rooms/rooms_controller.h"

namespace palace_engine {

void RoomsController::Initialize(const Components<RoomComponent>& rooms) {
    Begin("Is initialized already");
    for (const auto& room : rooms) {
        // Ids and aliases both serve as keys, so a repeated one stops the set-up.
        if (!visit.roomsById.emplace(room->roomId, room).second || !visit.idsByAlias.emplace(room->alias, room->roomId).second)
            throw std::runtime_error(Format("Two rooms have one id or alias: {0}", room).toStdString());
        visit.ids.push_back(room->roomId);
        visit.bindings.Add(room->OnEnter, {this, &RoomsController::OnRoomEnter});
        visit.bindings.Add(room->OnExit, {this, &RoomsController::OnRoomExit});
    }
}

Vector3 RoomsController::GetRoomPosition(RoomId id) const {
    const auto* room = Find(id, "No room registered under the {0} id");
    return room ? room->CenterPosition : Vector3();
}

RoomId RoomsController::GetRoomByAlias(const QString& alias) const {
    if (visit.idsByAlias.contains(alias)) return visit.idsByAlias.at(alias);
    Log.Error("There is no room id for the {0} alias", alias);
    return RoomId::None;
}

Components<ItemSpotComponent> RoomsController::GetInitialRoomSpots(RoomId id) const {
    Components<ItemSpotComponent> spots;
    if (const auto* room = Find(id, "There are no item spots for the {0}"))
        for (const auto& node : room->SpotsTree.Nodes) spots.push_back(node.Spot);
    return spots;
}

QString RoomsController::GetAlias(RoomId id) const {
    const auto* room = Find(id, "There is no alias for the {0}");
    return room ? room->alias : QString();
}

QString RoomsController::GetName(RoomId id) const {
    const auto* room = Find(id, "There is no name for the {0}");
    if (!room) return {};
    // The app's name goes before the one from the scene.
    if (visit.overloadInfos && visit.overloadInfos->contains(room->alias)) return visit.overloadInfos->at(room->alias).name;
    if (visit.overloadInfos && room->SpotsTree.TotalCount > 0) // the app knows no halls
        Log.Warn("Rooms' infos are overloaded, but there is no info about a room with the alias: {0}!", room->alias);
    return room->roomName;
}

void RoomsController::OverloadRoomsInfo(const std::vector<RoomOverloadInfo>& infos) {
    // The first set stays; a second is refused whole.
    if (visit.overloadInfos) return Log.Error("Overload rooms info is already set!");
    Log.Debug("OverloadRoomsInfo.");
    // Made before the loop, so that even an empty list counts as set.
    visit.overloadInfos.emplace();
    for (const auto& info : infos) {
        if (visit.idsByAlias.contains(info.alias)) {
            Log.Debug("Overload room info match: {0}. Nice!", info.alias);
            // The order follows the infos, not the scene.
            visit.overloadOrder.push_back(visit.idsByAlias.at(info.alias));
        } else {
            Log.Error("Palace doesn't have a room with the alias: {0}!", info.alias);
        }
        // For a repeated alias the first info is kept.
        if (!visit.overloadInfos->emplace(info.alias, info).second)
            Log.Error("There is already an overload info for the room with alias: {0}!", info.alias);
    }
}

// Names the current room without waiting for a trigger, as after a placement.
void RoomsController::ResetCurrentRoom(RoomId room) {
    if (room == visit.current) return Log.Debug("ResetCurrentRoom: Cancelled");
    Log.Debug("ResetCurrentRoom: {0}", room);
    // Rooms logged before no longer count, so a later exit cannot bring one of them back.
    visit.log = {room};
    MakeCurrent(room);
}

// The text must have a place for the id. The pointer is borrowed from the visit, and callers must
// allow for null.
const RoomComponent* RoomsController::Find(RoomId id, const char* otherwise) const {
    if (visit.roomsById.contains(id)) return visit.roomsById.at(id).get();
    Log.Error(otherwise, id);
    return nullptr;
}

void RoomsController::OnRoomEnter(RoomId room) {
    Log.Debug("OnRoomEnter: {0}", room);
    // Goes out before the log changes, and so ahead of any CurrentRoomChanged that the entry leads
    // to.
    Dispatcher->Dispatch(RoomsEvent::RoomActuallyEnter, room);
    std::erase(visit.log, room); // a placement has logged it already
    // Drops the oldest room. As this comes before the insertion, the log can hold one more than
    // the cap.
    if (visit.log.size() > MaxRoomsIdsCap) visit.log.pop_back();
    visit.log.insert(visit.log.begin(), room);
    // Entering B while still in A gives the log B, A and leaves A current. Leaving A then makes B
    // current; turning back out of B keeps A, with no change reported.
    if (visit.current == RoomId::None || visit.log.size() == 1) MakeCurrent(room);
}

void RoomsController::OnRoomExit(RoomId room) {
    Log.Debug("OnRoomExit: {0}", room);
    Dispatcher->Dispatch(RoomsEvent::RoomActuallyExit, room);
    std::erase(visit.log, room);
    // With no room left in the log, the last one stays current, so a gap between triggers changes
    // nothing.
    if (!visit.log.empty()) MakeCurrent(visit.log.front());
}

void RoomsController::MakeCurrent(RoomId room) {
    // Set before the event goes out, so listeners that ask for CurrentRoomId get the new room.
    const auto previous = std::exchange(visit.current, room);
    if (previous == room) return;
    Log.Debug("Current Room : {0}", room);
    Dispatcher->Dispatch(RoomsEvent::CurrentRoomChanged, room, previous);
}
}
