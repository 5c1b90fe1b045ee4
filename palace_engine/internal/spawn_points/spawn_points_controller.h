/*
 * Keeps the spawn points of one visit in a single record, which Initialize fills, the lookups read
 * and Dispose resets. It leans on the doors for the log of used doors, and on the room locks to
 * pass over closed rooms.
 */
#pragma once
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/spawn_points/spawn_points.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class SpawnPointsController final : public VisitController, public ISpawnPointsController {
public:
    SpawnPointData InitialSpawnPoint() const override { return visit.initial; }
    void Initialize(const Components<SpawnPointComponent>& points, const Components<RoomComponent>& rooms) override;
    void Dispose() override { End(visit); }
    std::optional<SpawnPointData> TryGetLastUsedDoorSpawnPoint(RoomId currentRoom, bool inside) const override;
    SpawnPointData GetSpawnPoint(DoorId door, RoomId insideRoom) const override;

private:
    /* Logs why a lookup failed and still returns a place, so callers of GetSpawnPoint need no
       failure path. */
    template <class... Ts> SpawnPointData Initial(const Ts&... because) const {
        Log.Error(because...);
        return visit.initial;
    }

    Inject<IRoomsLockController> RoomsLockController{this};
    Inject<IDoorsController> DoorsController{this};
    struct Visit {
        SpawnPointData initial;
        std::map<DoorId, Components<SpawnPointComponent>> pointsByDoor;
    } visit;
};
}
