/*
 * Holds the current palace's info and instance and turns calls into the events that begin the
 * entering and leaving chains. info and isLeaving together give the state: Enter needs both unset,
 * Exit sets the flag, and Dispose clears the info while the flag still bars a new Enter until
 * EndLeaving.
 */
#include "palace_engine/internal/palace/memory_palace_controller.h"

namespace palace_engine {

void MemoryPalaceController::Enter(MemoryPalaceInfo palace) {
    if (info || isLeaving) return Log.Error("Already in a palace.");
    Log.Debug("Enter: {0}", palace);
    // Set before the dispatch, because the entering commands read it through CurrentPalaceInfo.
    info = palace;
    try {
        EventMap->Dispatch(MemoryPalaceEngineEvent::PalaceEnterStart, palace.CurrentModeInfo);
    } catch (...) { EventMap->Dispatch(MemoryPalaceEngineEvent::PalaceEnterFail, std::current_exception()); }
}

void MemoryPalaceController::CancelEntering() {
    if (!info) return Log.Error("No current palace.");
    if (isLeaving) return;
    Log.Debug("Cancel entering...");
    EventMap->Dispatch(MemoryPalaceEngineEvent::PalaceEnterCancel);
}

void MemoryPalaceController::Exit() {
    if (!info) return Log.Warn("Not in a mind palace.");
    // The flag goes up before the dispatch, so a second Exit, even from a listener, does nothing.
    if (std::exchange(isLeaving, true)) return;
    Log.Debug("Exit: {0}", *info);
    try {
        EventMap->Dispatch(MemoryPalaceEngineEvent::PalaceExitStart);
    } catch (...) {
        if (info) isLeaving = false; // a listener has thrown before the chain began: it can be tried again
        throw;
    }
}

void MemoryPalaceController::Dispose() {
    Log.Debug("Dispose");
    info.reset();
    instance = nullptr;
}

void MemoryPalaceController::SetPalaceInstance(PalaceComponent& palace) {
    if (CurrentPalaceInstance()) throw std::logic_error("Palace instance already set.");
    Log.Debug("SetPalaceInstance");
    instance = shared(&palace);
}

void MemoryPalaceController::SetModeInfo(const MemoryPalaceModeInfo& modeInfo) {
    if (!info) throw std::logic_error("Not on a mind palace");
    info->SetMode(modeInfo);
}

// If the palace still stands when the controller goes, its space is closed here.
void MemoryPalaceController::PreDestroy() {
    if (CurrentPalaceInstance()) Space::Close();
}
}
