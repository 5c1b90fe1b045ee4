#pragma once
#include "framework/core/event.h"
#include "palace_engine/internal/rooms/room_components.h"
#include "palace_engine/memory_palace_info.h"

namespace palace_engine {

struct ModesEvent {
    inline static constexpr Event<> SequentialShowItemsInTheNextRoom{type<ModesEvent>, "SequentialShowItemsInTheNextRoom"};
    inline static constexpr Event<> SequentialStartRecreationInTheNextRoom{type<ModesEvent>, "SequentialStartRecreationInTheNextRoom"};
};

// Knows the rooms that are recalled, and switches between the modes. What the modes share besides is in ItemsPlacement,
// RoomPassages and SingleRoomOffer.
class IModeController {
public:
    virtual ~IModeController() = default;
    virtual MemoryPalaceModeInfo CurrentInfo() const = 0; // mode None without a palace
    virtual void Initialize(const Components<RoomComponent>& rooms) = 0;
    virtual void Dispose() = 0;
    virtual bool CanBeRecreated(RoomId room) const = 0;
    virtual int GetSequentialModeObservationTime(RoomId room) const = 0; // these two: -1 for a room that cannot
    virtual int GetRoomNumber(RoomId room) const = 0;
    virtual RoomId GetActiveRecreateRoom() const = 0;
    virtual void SetActiveRecreateRoom(RoomId room) = 0;
    virtual void StartMode(const MemoryPalaceModeInfo& info) = 0;
    virtual void OverloadRoomNumbers(const std::vector<RoomOverloadInfo>& roomsInOrder) = 0;
};
}
