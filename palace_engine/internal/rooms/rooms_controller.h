/*
 * Keeps the rooms of one visit and which of them the player is in. All that belongs to the visit
 * sits in one struct, so Dispose can pass it to End as a whole. The lists of ids are given out
 * from that struct directly, while lookups by id or alias have a map each.
 */
#pragma once
#include "framework/core/event_dispatcher.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class RoomsController final : public VisitController, public IRoomsController {
public:
    // Refers into visit, so a caller that needs the list past a change of the visit must copy it.
    const std::vector<RoomId>& Rooms() const override { return visit.ids; }
    RoomId CurrentRoomId() const override { return visit.current; }
    // The overload order counts as soon as overloadInfos holds a value, even an empty map; until
    // then the plain ids are given.
    const std::vector<RoomId>& GetRoomsInOrder() const override { return visit.overloadInfos ? visit.overloadOrder : visit.ids; }
    void Initialize(const Components<RoomComponent>& rooms) override;
    void Dispose() override { End(visit); }
    Vector3 GetRoomPosition(RoomId id) const override;
    RoomId GetRoomByAlias(const QString& alias) const override;
    Components<ItemSpotComponent> GetInitialRoomSpots(RoomId id) const override;
    QString GetAlias(RoomId id) const override;
    QString GetName(RoomId id) const override;
    void OverloadRoomsInfo(const std::vector<RoomOverloadInfo>& infos) override;
    void ResetCurrentRoom(RoomId room) override;

private:
    static constexpr std::size_t MaxRoomsIdsCap = 5; // before an insertion

    const RoomComponent* Find(RoomId id, const char* otherwise) const;
    void OnRoomEnter(RoomId room);
    void OnRoomExit(RoomId room);
    void MakeCurrent(RoomId room);

    Inject<IEventDispatcher> Dispatcher{this};
    struct Visit {
        std::vector<RoomId> ids, overloadOrder;
        std::vector<RoomId> log; // those that the player is in, the latest first
        std::map<RoomId, std::shared_ptr<RoomComponent>> roomsById;
        std::map<QString, RoomId> idsByAlias;
        std::optional<std::map<QString, RoomOverloadInfo>> overloadInfos;
        RoomId current{};
        SignalBindings bindings;
    } visit;
};
}
