/*
 * Picks the black screen text for a mode switch, and moves the sequential flow on when the player
 * already stands in the active room.
 */
#include "palace/visit/internal/commands/hud_acting_commands.h"

namespace palace {

void HUDSetBlackScreenMessageModeSwitchCommand::Execute(HUDEvent::View view, const MemoryPalaceModeInfo& info) {
    using enum MemoryPalaceMode;
    view->SetBlackScreenMessage(info.mode == Exploration  ? ""
                                : info.mode == SingleRoom ? "Preparing room..."
                                : info.mode == None       ? "Mode transition inscription is not defined..."
                                                          : "Preparing palace...");
}

void SequentialBreakIfPlayerInActiveRoomAndDispatchContinuation02Command::Execute(HUDEvent::View view, int seconds) {
    // Elsewhere the sequence simply continues. In the active room it is broken first, and the
    // continuation takes over with the same seconds.
    if (Engine->GetCurrentRoomAlias() != Engine->GetActiveRecreateRoomAlias()) return;
    Break();
    Dispatcher->Dispatch(HUDEvent::OnRecreateSequentialNewRoomFlowContinuation02, view, seconds);
}
}
