/*
 * Lays out, once at construction, the chains of commands that the HUD runs when an event arrives.
 * A mode switch goes on behind a black screen or a message; the sequential recall then leads from
 * room to room in chains linked by events. Input and the black screen carry over between chains,
 * so one chain may rely on its successor to lift what it left up.
 */
#include "palace/visit/internal/processors/hud_sequences_processor.h"
#include "palace/visit/internal/commands/hud_acting_commands.h"
#include "palace/visit/internal/commands/hud_waiting_commands.h"
#include "ui/popups/popup_commands.h"

namespace palace {

void HUDSequencesProcessor::PostConstruct() {
    BindModeSwitches();
    BindRoomToRoom();
    // These events come from the engine and the popups, so the view is passed along; a HUD event
    // such as OnTutorialInventoryStarted brings it as its argument.
    auto* view = &*View;
    On(EngineEvent::ModeSwitchComplete)
        .To<HUDSetEnabledHeartsDependingOnModeCommand>(view)
        .To<HUDSetEnabledButtonMenuCommand>(view, true)
        .To<HUDSetDoNotShowModeButtonCommand>(false);
    On(ui::PopupEvent::Open).To<HUDSetVisibleCommand>(view, false);
    // With two popups open, closing one breaks the chain here, and the HUD stays hidden until the
    // last is closed.
    On(ui::PopupEvent::Closed).To<ui::BreakIfHasOpenPopupsCommand>().To<HUDSetVisibleCommand>(view, true);
}

void HUDSequencesProcessor::BindModeSwitches() {
    using enum HUDViewFadeElements;
    // The engine switches mode only after the fade in, so the change happens behind the black
    // screen. Input comes back last, after the fade out.
    On(HUDEvent::OnToNonSequentialModeSwitch)
        .To<HUDSetEnabledInputCommand>(false)
        .To<HUDSetButtonSkipCommand>(false, "")
        .To<HUDSetBlackScreenMessageModeSwitchCommand>()
        .To<HUDFadeAddElementsCommand>(BlackScreen)
        .To<HUDFadeInCommand>()
        .To<MemoryPalaceEngineSwitchModeCommand>()
        .To<HUDDelayCommand>(1.0)
        .To<HUDFadeOutCommand>(true)
        .To<HUDSetEnabledInputCommand>(true)
        .OnComplete(HUDEvent::OnToNonSequentialModeSwitchComplete);

    // Popups are awaited after input is back, so that the Completed event, on which the recreation
    // tutorial speaks, comes when none lies over the HUD.
    On(HUDEvent::OnCompleteModeWithMessage)
        .To<HUDSetEnabledInputCommand>(false)
        .To<HUDSetCenterMessageWhenModeCompleteCommand>()
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<MemoryPalaceEngineSwitchModeCommand>()
        .To<HUDDelayCommand>(1.0)
        .To<HUDFadeOutCommand>(true)
        .To<HUDSetEnabledInputCommand>(true)
        .To<HUDWaitForClosingAllPopupsCommand>()
        .OnComplete(HUDEvent::OnCompleteModeWithMessageCompleted);

    On(HUDEvent::OnShowCentralMessage)
        .To<HUDSetMessageCenterCommand>()
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<HUDDelayCommand>(1.0)
        .To<HUDFadeOutCommand>(true);

    // Ends with the black screen up and input off; Continuation01 fades out first, and input
    // returns there or in Continuation02.
    On(HUDEvent::OnToSequentialModeSwitch)
        .To<HUDSetEnabledInputCommand>(false)
        .To<HUDSetButtonSkipCommand>(false, "")
        .To<HUDSetBlackScreenMessageModeSwitchCommand>()
        .To<HUDFadeAddElementsCommand>(BlackScreen)
        .To<HUDFadeInCommand>()
        .To<MemoryPalaceEngineSwitchModeCommand>()
        .To<HUDDelayCommand>(1.0)
        .To<SequentialDispatchContinuation01Command>();
}

// Show a room's items, get there, observe, recall; and so on to the next.
void HUDSequencesProcessor::BindRoomToRoom() {
    using enum HUDViewFadeElements;
    // Read once, at binding: the step mode must be known before PostConstruct.
    const bool keepsMenu = Mediator->IsStepMode(records::MemoryPalaceStepMode::SEQUENTIAL_RECREATION_WITHOUT_TIMER);

    On(HUDEvent::OnRecreateSequentialNewRoomFlow)
        .To<SequentialShowItemsInTheNextRoomCommand>()
        .To<HUDDelayCommand>(1.0)
        .OnComplete(HUDEvent::OnRecreateSequentialNewRoomFlowContinuation01);

    // A player already in the room skips the request to enter and goes straight to Continuation02,
    // which turns input on itself.
    On(HUDEvent::OnRecreateSequentialNewRoomFlowContinuation01)
        .To<HUDFadeOutCommand>(true)
        .To<SequentialBreakIfPlayerInActiveRoomAndDispatchContinuation02Command>()
        .To<HUDSetMessageCenterCommand>("Enter the room, look around and memorize the objects")
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<HUDSetEnabledInputCommand>(true)
        .To<SequentialWaitForPlayerToEnterActiveRoomCommand>()
        .To<HUDFadeOutCommand>(true)
        .OnComplete(HUDEvent::OnRecreateSequentialNewRoomFlowContinuation02);

    // The skip button lives only as long as the countdown. Recreation starts behind an empty black
    // screen, and the menu, held back unless keepsMenu, is given back before it.
    On(HUDEvent::OnRecreateSequentialNewRoomFlowContinuation02)
        .To<HUDWaitToStartCountdownInSequentialInLessonCommand>()
        .To<HUDSetCountdownCommand>()
        .To<HUDSetMessageTopCommand>("Recreation starts in")
        .To<HUDFadeAddElementsForSequentialTimerCommand>()
        .To<HUDFadeInCommand>()
        .To<HUDSetButtonSkipCommand>(true, "I'm ready")
        .To<HUDSetEnabledButtonMenuCommand>(keepsMenu)
        .To<HUDSetDoNotShowModeButtonCommand>(true)
        .To<HUDSetEnabledInputCommand>(true)
        .To<HUDCountdownCommand>()
        .To<HUDSetButtonSkipCommand>(false, "")
        .To<HUDSetEnabledInputCommand>(false)
        .To<HUDFadeOutCommand>(true)
        .To<HUDSetBlackScreenMessageCommand>("")
        .To<HUDFadeAddElementsCommand>(BlackScreen)
        .To<HUDFadeInCommand>()
        .To<HUDSetEnabledButtonMenuCommand>(true)
        .To<HUDSetDoNotShowModeButtonCommand>(false)
        .To<SequentialStartRecreationInTheNextRoomCommand>()
        .To<HUDDelayCommand>(1.0)
        .To<HUDFadeOutCommand>(true)
        .To<HUDSetEnabledInputCommand>(true);

    // Leaves "Preparing next room..." on screen and input off; the next flow shows the items
    // behind it before Continuation01 fades out.
    On(HUDEvent::OnRecreateSequentialFinishRoomFlow)
        .To<HUDSetMessageCenterCommand>()
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<HUDDelayCommand>(1.0)
        .To<HUDFadeOutCommand>(true)
        .To<HUDWaitForClosingAllPopupsCommand>()
        .To<HUDSetCountdownCommand>(5)
        .To<HUDSetMessageTopCommand>("Next room starts in")
        .To<HUDFadeAddElementsCommand>(MessageTop | TimerTop)
        .To<HUDFadeInCommand>()
        .To<HUDSetButtonSkipCommand>(true, "Continue")
        .To<HUDCountdownCommand>()
        .To<HUDSetButtonSkipCommand>(false, "")
        .To<HUDSetEnabledInputCommand>(false)
        .To<HUDFadeOutCommand>(true)
        .To<HUDSetBlackScreenMessageCommand>("Preparing next room...")
        .To<HUDFadeAddElementsCommand>(BlackScreen)
        .To<HUDFadeInCommand>()
        .To<HUDDispatchSequentialNewRoomFlowCommand>();
}
}
