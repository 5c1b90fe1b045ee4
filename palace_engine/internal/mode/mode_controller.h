/*
 * Declares the controller behind IModeController together with the state of one visit. The rooms,
 * the processors, the current processor and the active room sit in one struct, which Dispose hands
 * to End as a whole, so new state that belongs to a visit should go there too.
 */
#pragma once
#include "palace_engine/internal/mode/mode_processor.h"
#include "palace_engine/internal/palace/memory_palace.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class ModeController final : public VisitController, public IModeController {
public:
    MemoryPalaceModeInfo CurrentInfo() const override;
    void Initialize(const Components<RoomComponent>& rooms) override;
    void Dispose() override;
    bool CanBeRecreated(RoomId room) const override { return visit.rooms.contains(room); }
    RoomId GetActiveRecreateRoom() const override { return visit.activeRecreateRoom; }
    /* Takes the room unchecked; for one that cannot be recreated, the observation time asked for
       later is -1. */
    void SetActiveRecreateRoom(RoomId room) override { visit.activeRecreateRoom = room; }
    int GetSequentialModeObservationTime(RoomId room) const override;
    int GetRoomNumber(RoomId room) const override;
    void OverloadRoomNumbers(const std::vector<RoomOverloadInfo>& roomsInOrder) override;
    void StartMode(const MemoryPalaceModeInfo& asked) override;

private:
    using Processor = std::shared_ptr<IModeProcessor>;

    Processor ProcessorOf(MemoryPalaceMode mode);
    Processor MakeProcessor(MemoryPalaceMode mode);
    void SwitchTo(const Processor& next);
    /* Destroys the processors without deactivating the current one first, unlike Dispose. */
    void PreDestroy() override { DestroyProcessors(); }
    void DestroyProcessors();

    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
    Inject<IRoomsController> RoomsController{this};
    Inject<IRoomsLockController> RoomsLockController{this};
    Inject<IEventMap> EventMap{this};
    /* The number counts from 1; the observation time is in seconds and holds unless the mode's
       info brings its own. */
    struct Recreatable {
        int number, observationTime;
    };
    struct Visit {
        std::map<RoomId, Recreatable> rooms;
        std::map<MemoryPalaceMode, Processor> processors;
        Processor current;
        RoomId activeRecreateRoom{};
    } visit;
};
}
