/*
 * Runs the modes of a visit and knows which rooms can be recreated. Initialize registers the
 * rooms, StartMode checks a mode, stores its info, switches processors and activates the new one,
 * and Dispose takes it all down. A processor is made when its mode is first started and used again
 * for the rest of the visit, so it must not rely on being fresh. The info of the current mode is
 * kept with the palace, not here.
 */
#include "palace_engine/internal/mode/mode_controller.h"
#include <QScopeGuard>
#include "palace_engine/internal/mode/mode_processors.h"
#include "palace_engine/internal/mode/sequential_processor.h"

namespace palace_engine {

MemoryPalaceModeInfo ModeController::CurrentInfo() const {
    const auto* palace = MemoryPalaceController->CurrentPalaceInfo();
    return palace ? palace->CurrentModeInfo : MemoryPalaceModeInfo();
}

void ModeController::Initialize(const Components<RoomComponent>& rooms) {
    Begin("Is initialized already!");
    // Rooms without recreation info take no number: if the second of three rooms has none, the
    // first is 1 and the third is 2.
    for (int number = 0; const auto& room : rooms) {
        if (const auto* info = room->Node().Get<RoomRecreationModeInfoComponent>())
            visit.rooms[room->roomId] = {++number, info->sequentialModeObservationTime};
        else
            Log.Debug("There is no recreation info in the room {0}", room->roomId);
    }
}

void ModeController::Dispose() {
    // Runs after SwitchTo below, so the mode is deactivated while placing is still enabled and the
    // processors still exist.
    const auto clean = qScopeGuard([this] { // also when a listener throws
        InjectionBinder->Get<ItemsPlacement>()->Reset();
        InjectionBinder->Get<SingleRoomOffer>()->Reset();
        DestroyProcessors();
        End(visit);
    });
    SwitchTo(nullptr);
}

int ModeController::GetSequentialModeObservationTime(RoomId room) const {
    if (!CanBeRecreated(room)) {
        Log.Error("No observation time related to the {0}. Don't try to get it!", room);
        return -1;
    }
    const auto info = CurrentInfo();
    // A factor of 0 or less counts as 1.
    const float scale = info.ObservationTimeScaleFactor > 0 ? info.ObservationTimeScaleFactor : 1;
    const auto seconds = float(info.ObservationTimeSeconds.value_or(visit.rooms.at(room).observationTime));
    // 5 seconds at a factor of 0.5 make 2.5 and give 2, while 7 seconds make 3.5 and give 4.
    return int(std::lrint(scale * seconds)); // halves go to the even neighbour
}

int ModeController::GetRoomNumber(RoomId room) const {
    if (CanBeRecreated(room)) return visit.rooms.at(room).number;
    Log.Warn("No room number related to the {0}. Don't try to get it!", room);
    return -1;
}

void ModeController::OverloadRoomNumbers(const std::vector<RoomOverloadInfo>& roomsInOrder) {
    for (int number = 0; const auto& info : roomsInOrder) {
        if (const auto room = RoomsController->GetRoomByAlias(info.alias); CanBeRecreated(room))
            visit.rooms.at(room).number = ++number;
        else
            Log.Warn("There is no room registered with the alias: '{0}'! Cannot overload its index.", info.alias);
    }
}

void ModeController::StartMode(const MemoryPalaceModeInfo& asked) {
    const auto info = asked; // it may be the current one
    Log.Debug("StartMode: {0}", info);
    if (!isInitialized) throw std::logic_error("Not on a mind palace");
    const auto processor = ProcessorOf(info.mode);
    const Pin pin(*processor);
    // A refusal has to come before the next two lines, so that the old mode and its info stay in
    // place.
    processor->CheckCanStart(info);
    MemoryPalaceController->SetModeInfo(info);
    // The old mode must end before the new one is activated, or EnableItemsPlacement would find
    // placing enabled and keep the old callback.
    SwitchTo(processor);
    processor->Activate(info);
    EventMap->Dispatch(MemoryPalaceEngineEvent::ModeSwitchComplete);
}

ModeController::Processor ModeController::ProcessorOf(MemoryPalaceMode mode) {
    if (!visit.processors.contains(mode)) visit.processors.emplace(mode, MakeProcessor(mode));
    return visit.processors.at(mode);
}

ModeController::Processor ModeController::MakeProcessor(MemoryPalaceMode mode) {
    switch (mode) {
        case MemoryPalaceMode::Exploration:
            return InjectionBinder->Construct<ExplorationProcessor>();
        case MemoryPalaceMode::SingleRoom:
            return InjectionBinder->Construct<SingleRoomProcessor>();
        case MemoryPalaceMode::Sequential:
            return InjectionBinder->Construct<SequentialProcessor>();
        case MemoryPalaceMode::EntirePalace:
            return InjectionBinder->Construct<EntirePalaceProcessor>();
        case MemoryPalaceMode::Creation:
            return InjectionBinder->Construct<CreationProcessor>();
        default:
            throw std::out_of_range("mode");
    }
}

void ModeController::SwitchTo(const Processor& next) {
    // Replaced first, so that a SwitchTo reached from within Deactivate does not find the old
    // processor and end it twice.
    const auto previous = std::exchange(visit.current, next);
    const bool offered = previous && previous->RoomUnlockEnabled(), offers = next && next->RoomUnlockEnabled();
    // No processor counts as not offering, so Dispose turns unlocking off if the last mode had it
    // on.
    if (offered != offers) offers ? RoomsLockController->EnableRoomUnlockInPalace() : RoomsLockController->DisableRoomUnlockInPalace();
    if (previous) previous->Deactivate();
}

void ModeController::DestroyProcessors() {
    for (const auto& [mode, processor] : visit.processors) IInjectionBinder::Destroy(*processor);
}
}
