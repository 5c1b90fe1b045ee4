/*
 * Holds the door state of one palace visit and carries out door requests on the components. What
 * Initialize collects lives in one struct, which Dispose hands to End as a whole. Signals of the
 * doors come in through the bindings and leave through the dispatcher.
 */
#pragma once
#include <map>
#include "framework/core/event_dispatcher.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class DoorsController final : public VisitController, public IDoorsController {
public:
    std::vector<DoorId> Doors() const override;
    // A reference to the live log, which changes with the next approach or reset.
    const std::vector<DoorId>& DoorsLog() const override { return visit.log; }
    void ResetDoorsLog() override { visit.log.clear(); }
    void Initialize(const Components<DoorComponent>& doors, const Components<DoorTriggerComponent>& triggers) override;
    void Dispose() override { End(visit); }
    Vector3 GetDoorPosition(DoorId door) const override;
    std::vector<DoorId> GetRoomDoors(RoomId room) const override;
    std::vector<RoomId> GetDoorRooms(DoorId id) const override;
    bool RoomsConnectedViaDoor(RoomId a, RoomId b) const override;
    void OpenDoor(DoorId id, bool immediate) override;
    void CloseDoor(DoorId id, bool immediate) override;

private:
    static constexpr std::size_t MaxDoorIdsCap = 5; // before an insertion

    DoorComponent* Find(DoorId id, const char* otherwise) const;
    void OnApproach(DoorId door, RoomId current, RoomId opposite);
    // The log stays as it is, since it records approaches.
    void OnLeave(DoorId door, RoomId current, RoomId opposite) { Dispatcher->Dispatch(DoorsEvent::OnDoorLeave, door, current, opposite); }

    Inject<IEventDispatcher> Dispatcher{this};
    struct Visit {
        std::vector<DoorId> log;
        std::map<DoorId, std::shared_ptr<DoorComponent>> doorsById;
        // Filled from the triggers, so it can name a door that doorsById lacks.
        std::map<RoomId, std::vector<DoorId>> doorsByRooms;
        SignalBindings bindings;
    } visit;
};
}
