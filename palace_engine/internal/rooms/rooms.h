#pragma once
#include "framework/core/event.h"
#include "palace_engine/internal/rooms/room_components.h"
#include "palace_engine/memory_palace_info.h"

namespace palace_engine {

struct RoomsEvent {
    inline static constexpr Event<RoomId, RoomId> CurrentRoomChanged{type<RoomsEvent>, "CurrentRoomChanged"}; // new, previous
    inline static constexpr Event<RoomId> RoomActuallyExit{type<RoomsEvent>, "RoomActuallyExit"};
    inline static constexpr Event<RoomId> RoomActuallyEnter{type<RoomsEvent>, "RoomActuallyEnter"};
};

// Asking for what is not there is logged, and answered with nothing.
class IRoomsController {
public:
    virtual ~IRoomsController() = default;
    virtual const std::vector<RoomId>& Rooms() const = 0; // in the scene's order
    virtual RoomId CurrentRoomId() const = 0;
    virtual void Initialize(const Components<RoomComponent>& rooms) = 0;
    virtual void Dispose() = 0;
    virtual Vector3 GetRoomPosition(RoomId room) const = 0;
    virtual RoomId GetRoomByAlias(const QString& alias) const = 0;
    virtual Components<ItemSpotComponent> GetInitialRoomSpots(RoomId room) const = 0; // those that stand on no item
    virtual QString GetAlias(RoomId room) const = 0;
    virtual QString GetName(RoomId room) const = 0;
    virtual const std::vector<RoomId>& GetRoomsInOrder() const = 0; // the app's rooms, when it has named any
    virtual void OverloadRoomsInfo(const std::vector<RoomOverloadInfo>& infos) = 0;
    virtual void ResetCurrentRoom(RoomId room) = 0;
};

class IRoomsLockController {
public:
    virtual ~IRoomsLockController() = default;
    virtual void Initialize(const Components<RoomComponent>& rooms, const QStringList& unlockedRoomsAliases, bool unlockAll) = 0;
    virtual void Dispose() = 0;
    virtual bool IsUnlocked(RoomId room) const = 0;
    // Whether the locked room behind a door is offered when the player comes near.
    virtual void EnableRoomUnlockInPalace() = 0;
    virtual void DisableRoomUnlockInPalace() = 0;
    virtual void UnlockRoom(const QString& roomAlias) = 0;
    virtual void OverloadUnlockByDefault(const std::vector<RoomOverloadInfo>& infos) = 0;
};

class IRoomsSignsController {
public:
    virtual ~IRoomsSignsController() = default;
    virtual void Initialize(const Components<RoomSignComponent>& signs) = 0;
    virtual void Dispose() = 0;
    virtual void SetSigns() = 0;
};
}
