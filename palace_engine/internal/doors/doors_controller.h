#pragma once
#include <map>
#include "framework/core/event_dispatcher.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class DoorsController final : public VisitController, public IDoorsController {
public:
    std::vector<DoorId> Doors() const override {
        std::vector<DoorId> ids;
        for (const auto& [id, door] : visit.doorsById) ids.push_back(id);
        return ids;
    }

    const std::vector<DoorId>& DoorsLog() const override { return visit.log; }
    void ResetDoorsLog() override { visit.log.clear(); }

    void Initialize(const Components<DoorComponent>& doors, const Components<DoorTriggerComponent>& triggers) override {
        Begin("Is initialized already");
        std::map<DoorId, Components<DoorTriggerComponent>> triggersByDoor;
        for (const auto& trigger : triggers) {
            auto& ofRoom = visit.doorsByRooms[trigger->roomId];
            if (std::ranges::count(ofRoom, trigger->doorId) == 0) ofRoom.push_back(trigger->doorId);
            triggersByDoor[trigger->doorId].push_back(trigger);
        }
        for (const auto& door : doors) {
            if (!visit.doorsById.emplace(door->doorId, door).second)
                throw std::runtime_error(Format("Two doors have one id: {0}", door->doorId).toStdString());
            const auto& its = triggersByDoor[door->doorId];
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

    void Dispose() override { End(visit); }

    Vector3 GetDoorPosition(DoorId door) const override {
        if (visit.doorsById.contains(door)) return visit.doorsById.at(door)->Node().Position();
        Log.Error("No {0} found!", door);
        return {};
    }

    std::vector<DoorId> GetRoomDoors(RoomId room) const override {
        if (visit.doorsByRooms.contains(room)) return visit.doorsByRooms.at(room);
        Log.Warn("No doors related to the {0} found", room);
        return {};
    }

    std::vector<RoomId> GetDoorRooms(DoorId id) const override {
        const auto* door = Find(id, "No rooms related to the {0} found");
        return door ? door->ConnectedRooms : std::vector<RoomId>();
    }

    bool RoomsConnectedViaDoor(RoomId a, RoomId b) const override {
        return std::ranges::any_of(GetRoomDoors(a), [&](DoorId door) { return std::ranges::count(GetDoorRooms(door), b) > 0; });
    }

    void OpenDoor(DoorId id, bool immediate) override {
        if (auto* door = Find(id, "No door with id: {0} found!")) door->Open(immediate);
    }

    void CloseDoor(DoorId id, bool immediate) override {
        if (auto* door = Find(id, "No door with id: {0} found!")) door->Close(immediate);
    }

private:
    static constexpr std::size_t MaxDoorIdsCap = 5; // before an insertion

    DoorComponent* Find(DoorId id, const char* otherwise) const {
        if (visit.doorsById.contains(id)) return visit.doorsById.at(id).get();
        Log.Warn(otherwise, id);
        return nullptr;
    }

    void OnApproach(DoorId door, RoomId current, RoomId opposite) {
        if (visit.log.size() > MaxDoorIdsCap) visit.log.pop_back();
        std::erase(visit.log, door);
        visit.log.insert(visit.log.begin(), door);
        Dispatcher->Dispatch(DoorsEvent::OnDoorApproach, door, current, opposite);
    }

    void OnLeave(DoorId door, RoomId current, RoomId opposite) { Dispatcher->Dispatch(DoorsEvent::OnDoorLeave, door, current, opposite); }

    Inject<IEventDispatcher> Dispatcher{this};
    struct Visit {
        std::vector<DoorId> log;
        std::map<DoorId, std::shared_ptr<DoorComponent>> doorsById;
        std::map<RoomId, std::vector<DoorId>> doorsByRooms;
        SignalBindings bindings;
    } visit;
};
}
