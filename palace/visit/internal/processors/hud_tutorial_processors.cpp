/*
 * Teaches the inventory and the recall of a room by chains of commands bound at construction. The
 * inventory lesson starts from a press on the inventory button; the recreation tutorial is reset
 * and started at each OnEnable. Its chains follow each other by events: the walk to the room, the
 * mode switch that breaks it off, the recall, the closing voice and the clean-up. State is carried
 * between them in HUD switches and hints, so a later chain may have to undo what an earlier one
 * set.
 */
#include "palace/visit/internal/processors/hud_tutorial_processors.h"
#include "learning/tutorials/tutorial_commands.h"
#include "palace/visit/internal/commands/hud_acting_commands.h"
#include "palace/visit/internal/commands/hud_waiting_commands.h"

namespace palace {

// One constant, so that OnDisable takes out just the bits that OnEnable put in.
static constexpr auto inventoryLessonHints = HUDHints::InventoryOpenedByButton | HUDHints::DeselectSelectedItem;

void HUDInventoryTutorialProcessor::PostConstruct() {
    using enum HUDViewFadeElements;
    Log.Debug("PostConstruct");
    // Spot clicks are untracked while the first message shows and tracked again before the wait
    // for a placement. If the item was deselected meanwhile, the chain breaks. It unbinds only on
    // completion, so after a break the next press on the inventory can run it again.
    lesson = On(HUDEvent::OnTutorialInventoryStarted)
                 .To<HUDWaitForItemSelectionInInventory>()
                 .To<HUDSetDoNotTrackInventoryButtonCommand>(true)
                 .To<HUDSetDoNotTrackSpotClickCommand>(true)
                 .To<HUDSetMessageCenterCommand>("Tap on a spot to place the selected object on it")
                 .To<HUDFadeAddElementsCommand>(MessageCenter)
                 .To<HUDFadeInCommand>()
                 .To<HUDDelayCommand>(2.0)
                 .To<HUDFadeOutCommand>(true)
                 .To<HUDSetDoNotTrackSpotClickCommand>(false)
                 .To<MemoryPalaceEngineBreakIfNoSelectedItemCommand>()
                 .To<MemoryPalaceEngineSetEnabledItemsMarkersHints>(true)
                 .To<HUDCompleteInventoryTutorialOnItemPlacedOrBreakOnDeselectCommand>()
                 .To<MemoryPalaceEngineSetEnabledItemsMarkersHints>(false)
                 .To<HUDSetMessageCenterCommand>("Great! Now you know two ways of placing objects")
                 .To<HUDFadeAddElementsCommand>(MessageCenter)
                 .To<HUDFadeInCommand>()
                 .To<HUDDelayCommand>(2.0)
                 .To<HUDFadeOutCommand>(false)
                 .Once(UnbindOnComplete)
                 .OnComplete(HUDEvent::OnTutorialInventoryComplete)
                 .OnBreak(HUDEvent::OnTutorialInventoryBroken);

    // A break can come before the chain's own undoing steps, so both ends set the markers and
    // switches back; after a completion the markers are simply turned off twice.
    for (const auto* end : {&HUDEvent::OnTutorialInventoryComplete, &HUDEvent::OnTutorialInventoryBroken})
        On(*end)
            .To<MemoryPalaceEngineSetEnabledItemsMarkersHints>(false)
            .To<HUDSetDoNotTrackInventoryButtonCommand>(false)
            .To<HUDSetDoNotTrackSpotClickCommand>(false);
}

void HUDInventoryTutorialProcessor::OnEnable() {
    Log.Debug("OnEnable");
    Mediator->SetHUDHints(Switches().HUDHints | inventoryLessonHints);
    EventMap->Map(*View, MindPalaceHUDView::OnInventory, this, [this] {
        Log.Debug("OnInventory");
        // Presses during the lesson must not start it a second time.
        if (lesson.IsExecuting()) return;
        TutorialsController->Start(learning::TutorialId::Inventory);
        EventMap->Dispatch(HUDEvent::OnTutorialInventoryStarted, &*View);
    });
    EventMap->Map(learning::TutorialEvent::Finished, this, [this](learning::TutorialId id) {
        // Takes the hints out as soon as the tutorial is over, not only when the HUD is disabled.
        if (id == learning::TutorialId::Inventory) OnDisable();
    });
}

void HUDInventoryTutorialProcessor::OnDisable() {
    Log.Debug("OnDisable");
    Mediator->SetHUDHints(without(Switches().HUDHints, inventoryLessonHints));
    HUDProcessorBase::OnDisable();
}

void HUDRecreationTutorialProcessor::PostConstruct() {
    BindTheWayToTheRoom();
    BindTheRecall();
}

// At every visit, whatever was stored.
void HUDRecreationTutorialProcessor::OnEnable() {
    using learning::TutorialId;
    Log.Debug("OnEnable");
    EventMap->Map(learning::TutorialEvent::Started, this, [this](TutorialId id) {
        if (id != TutorialId::Recreation) return;
        Log.Debug("OnTutorialStarted: {0}", id);
        Mediator->DispatchHUDEvent(HUDEvent::OnTutorialRecreationStarted, &*View);
    });
    EventMap->Map(learning::TutorialEvent::Finished, this, [this](TutorialId id) {
        if (id != TutorialId::Recreation) return;
        Log.Debug("OnTutorialFinished: {0}", id);
        EventMap->UnmapAll();
    });
    // Both handlers are mapped by now; if Start sends its event at once, it is still heard.
    TutorialsController->ResetSpecific(TutorialId::Recreation);
    TutorialsController->Start(TutorialId::Recreation);
}

void HUDRecreationTutorialProcessor::OnDisable() {
    Log.Debug("OnDisable");
    HUDProcessorBase::OnDisable();
}

void HUDRecreationTutorialProcessor::BindTheWayToTheRoom() {
    using enum HUDViewFadeElements;
    // Switches much of the HUD off first, then gives the user one thing at a time: camera
    // rotation, movement, and at the end the recreate button. The room is awaited twice, because
    // the user may walk out during the delay of 8.0. When the proposal is allowed again,
    // HUDRecreateSingleRoomProcessor works out its button from the alias it stored on entry, so
    // the user need not enter anew.
    On(HUDEvent::OnTutorialRecreationStarted)
        .To<HUDEmptyViewCommand>()
        .To<HUDApplyJoystickSettingsCommand>()
        .To<HUDSetDoNotProposeRecreateSingleRoomCommand>(true)
        .To<HUDSetDoNotProposeRoomUnlockCommand>(true)
        .To<HUDSetDoNotTrackInventoryButtonCommand>(true)
        .To<HUDSetDoNotTrackSpotClickCommand>(true)
        .To<HUDSetDoNotShowModeButtonGlobalCommand>(true)
        .To<HUDSetDoNotShowHeartsInRecreationCommand>(true)
        .To<HUDSetDoNotDeductHeartsCommand>(true)
        .To<HUDSetLetEnterRecreateWithNoHeartsCommand>(true)
        .To<HUDSetRecreateButtonSizeCommand>(true)
        .To<MemoryPalaceEngineSetCompassInstanceCommand>()
        .To<MemoryPalaceEngineSetCaptionsEnabledCommand>(false, true)
        .To<HUDSetMessageCenterCommand>("Swipe the screen to look around")
        .To<HUDFadeAddElementsCommand>(MessageCenter | HintSwipe)
        .To<HUDFadeInCommand>()
        .To<HUDSetEnabledCameraRotationCommand>(true)
        .To<MemoryPalaceEngineWaitForPlayerRotationCommand>()
        .To<HUDFadeOutCommand>(true)
        .To<HUDSetMessageCenterCommand>("Use the joystick to move in the palace")
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<HUDSetEnabledMovementCommand>(true)
        .To<MemoryPalaceEngineWaitForPlayerMovementCommand>()
        .To<HUDFadeOutCommand>(true)
        .To<HUDWaitForClosingAllPopupsCommand>()
        .To<HUDVoiceoverCommand>(HUDVoiceover::TutorialRecreationInTheHall)
        .To<MemoryPalaceEngineSetTutorialCompassActive>(true)
        .To<MemoryPalaceEngineWaitForRecreatableRoomEnterCommand>()
        .To<MemoryPalaceEngineSetTutorialCompassActive>(false)
        .To<MemoryPalaceEngineSetCaptionsModeCommand>(palace_engine::CaptionsMode::Distance, false)
        .To<MemoryPalaceEngineSetCaptionsEnabledCommand>(true, false)
        .To<HUDWaitForClosingAllPopupsCommand>()
        .To<HUDVoiceoverCommand>(HUDVoiceover::TutorialRecreationInTheRoom)
        .To<HUDDelayCommand>(8.0)
        .To<MemoryPalaceEngineWaitForRecreatableRoomEnterCommand>()
        .To<MemoryPalaceEngineSetCaptionsEnabledCommand>(false, false)
        .To<HUDSetMessageCenterCommand>("Press the recreate button once you can visualize this room with all objects in the right order")
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<HUDSetDoNotProposeRecreateSingleRoomCommand>(false)
        .To<HUDDelayCommand>(10.0)
        .To<HUDFadeOutCommand>(true)
        .To<MemoryPalaceEngineSetCaptionsEnabledCommand>(true, false)
        .Once();

    // The user can press the button while the first chain still waits out its 10.0 delay; without
    // the break its late steps would run into the recall.
    On(HUDEvent::OnToNonSequentialModeSwitch)
        .To<BreakEventSequenceCommand>(&HUDEvent::OnTutorialRecreationStarted)
        .To<BreakEventSequenceCommand>(&HUDEvent::OnTutorialRecreationFinished)
        .Once();
}

void HUDRecreationTutorialProcessor::BindTheRecall() {
    using enum HUDViewFadeElements;
    // Starts when HUDSequencesProcessor has faded out after the mode switch. The offer is
    // withdrawn first, and spot clicks are tracked only once the user is in the room and has the
    // instruction. If the item is placed at 2.0, the message goes then and the later wait passes
    // at once; if not by 4.5, the message goes but the markers and the correct item stay until it
    // is placed. The inventory button is tracked again only near the end.
    On(HUDEvent::OnToNonSequentialModeSwitchComplete)
        .To<HUDSetDoNotProposeRecreateSingleRoomCommand>(true)
        .To<HUDAddHUDHintCommand>(HUDHints::InventoryOpenedBySpot)
        .To<HUDSetRecreateButtonSizeCommand>(false)
        .To<HUDSetMessageCenterRecreatingRoomToEnterCommand>()
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<MemoryPalaceEngineWaitForCurrentSingleRoomEnterCommand>()
        .To<HUDFadeOutCommand>(true)
        .To<HUDSetMessageCenterCommand>("Tap on a spot and select the correct object to place")
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<HUDSetDoNotTrackSpotClickCommand>(false)
        .To<MemoryPalaceEngineSetEnabledItemsMarkersHints>(true)
        .To<HUDSetShowCorrectItemInInventoryCommand>(true)
        .To<HUDDelayOrWaitForItemPlacedCommand>(4.5)
        .To<HUDFadeOutCommand>(false)
        .To<HUDDelayCommand>(0.1)
        .To<HUDWaitForItemPlacedIfNotAlreadyCommand>()
        .To<MemoryPalaceEngineSetEnabledItemsMarkersHints>(false)
        .To<HUDSetShowCorrectItemInInventoryCommand>(false)
        .To<HUDDelayCommand>(0.5)
        .To<HUDSetMessageCenterCommand>("Continue recreating the room")
        .To<HUDFadeAddElementsCommand>(MessageCenter)
        .To<HUDFadeInCommand>()
        .To<HUDSetDoNotTrackInventoryButtonCommand>(false)
        .To<HUDDelayCommand>(3.0)
        .To<HUDFadeOutCommand>(false)
        .Once();

    // The popups were already awaited once, but one may open in the delay of 0.5, and the voice
    // should not speak over it.
    On(HUDEvent::OnCompleteModeWithMessageCompleted)
        .To<HUDDelayCommand>(0.5)
        .To<HUDWaitForClosingAllPopupsCommand>()
        .To<HUDVoiceoverCommand>(HUDVoiceover::TutorialRecreationComplete)
        .Once()
        .OnComplete(HUDEvent::OnTutorialRecreationFinished);

    // Gives back the heart rules that the first chain suspended, since the mode switch breaks that
    // chain off. Completing the tutorial comes last, because its Finished event makes the handler
    // in OnEnable unmap everything.
    On(HUDEvent::OnTutorialRecreationFinished)
        .To<HUDSetDoNotShowHeartsInRecreationCommand>(false)
        .To<HUDSetDoNotDeductHeartsCommand>(false)
        .To<HUDSetLetEnterRecreateWithNoHeartsCommand>(false)
        .To<HUDRemoveHUDHintCommand>(HUDHints::InventoryOpenedBySpot)
        .To<HUDSetShowCorrectItemInInventoryCommand>(false)
        .To<learning::TutorialCompleteCommand>(learning::TutorialId::Recreation)
        .Once();
}
}
