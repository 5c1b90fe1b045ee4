/*
 * Runs the HUD through a set of processors and keeps what concerns them all: the switches, the
 * lesson step's data and whether the HUD is at work. Processors are built in PostConstruct,
 * enabled with the view, and disabled when the view goes or when the palace begins to close,
 * whichever comes first. They are destroyed last, together with the HUD's own binding.
 */
#include "palace/visit/view/hud/mind_palace_hud_mediator.h"
#include "palace/visit/internal/processors/hud_glimpse_processors.h"
#include "palace/visit/internal/processors/hud_hearts_processor.h"
#include "palace/visit/internal/processors/hud_hold_slider_processor.h"
#include "palace/visit/internal/processors/hud_inventory_processor.h"
#include "palace/visit/internal/processors/hud_mode_complete_processor.h"
#include "palace/visit/internal/processors/hud_notes_processor.h"
#include "palace/visit/internal/processors/hud_recreate_popups_processor.h"
#include "palace/visit/internal/processors/hud_recreate_single_room_processor.h"
#include "palace/visit/internal/processors/hud_room_unlock_processor.h"
#include "palace/visit/internal/processors/hud_sequences_processor.h"
#include "palace/visit/internal/processors/hud_sound_processors.h"
#include "palace/visit/internal/processors/hud_state_processors.h"
#include "palace/visit/internal/processors/hud_tutorial_processors.h"

namespace palace {

void MindPalaceHUDMediator::PostConstruct() {
    Log.Debug("PostConstruct");
    // The binder gets a pointer whose deleter does nothing, because this object is not the
    // binder's to delete. The cast to the interface must come before the pointer turns into void,
    // or it could point at the wrong base. The binding is made before BuildProcessors, so it
    // exists while they are built.
    ownBinding.emplace(*InjectionBinder, &typeInfo<IHUDMediatorBehaviour>,
                       std::shared_ptr<void>(static_cast<IHUDMediatorBehaviour*>(this), [](void*) {}));
    // The data is set only for a palace step. With no step, or one of another type, it stays empty
    // and the HUD acts as it does outside a lesson.
    if (const auto step = LessonController->CurrentStepRuntime(); step && step->Step.StepType == records::LessonStepType::MEMORY_PALACE) {
        stepData = step->GetData<records::LessonStepDataMemoryPalace>();
        isTutorialStep = step->Step.InLiteMode;
    }
    BuildProcessors();
}

// The one that sets the starting state comes last: all others exist by then, and none is enabled.
void MindPalaceHUDMediator::BuildProcessors() {
    modeSwitch = Build<HUDModeSwitchProcessor>();
    modeMenu = Build<HUDModeMenuProcessor>();
    BuildAll<HUDPauseProcessor, HUDHeartsProcessor, HUDHoldSliderProcessor, HUDInventoryProcessor, HUDModeCompleteProcessor,
             HUDNotesProcessor, HUDRecreateSingleRoomProcessor, HUDRoomChangeHeaderProcessor, HUDRoomUnlockProcessor, HUDSettingsProcessor,
             HUDSequencesProcessor, HUDSoundProcessor, HUDRecreatePopupsProcessor, HUDWrongItemProcessor>();
    const bool knowsInventory = TutorialsController->CheckCompleteOrSkipped(learning::TutorialId::Inventory);
    Log.Debug(knowsInventory ? "Inventory tutorial is complete" : "Inventory tutorial is NOT complete");
    // Decided once, at building: finishing the tutorial later does not remove its processor from
    // this HUD.
    if (!knowsInventory) Build<HUDInventoryTutorialProcessor>();
    Log.Debug(stepData ? "Adding Lesson State Processor" : "Not in a lesson");
    // Exactly one of the three is built. The intro tutorial is asked for first, because the
    // general lesson branch would otherwise take every step that has data.
    if (IsStepMode(records::MemoryPalaceStepMode::INTRO_TUTORIAL))
        Build<HUDRecreationTutorialProcessor>();
    else if (stepData)
        Build<HUDLessonStateProcessor>();
    else
        Build<HUDInitialStateProcessor>();
}

void MindPalaceHUDMediator::OnViewEnable() {
    // Set before the processors are enabled, so the HUD already counts as at work while they
    // start.
    isAtWork = true;
    for (const auto& processor : processors) processor->OnEnable();
    EventMap->Map(*View, MindPalaceHUDView::OnMenu, this, &MindPalaceHUDMediator::OnMenu);
    // The HUD outlasts the scene by some frames, in which nothing may ask the engine any more.
    EventMap->Map(EngineEvent::PalaceExitStart, this, [this] {
        // This clears isAtWork, so the view's own disabling later returns at once and nothing is
        // disabled twice.
        OnViewDisable();
        View->SetHUDEnabled(false);
    });
    View->SetInputEnabled(true);
}

void MindPalaceHUDMediator::OnViewStart() {
    // A HUD that starts while the sequential mode is already running takes up its flow here, with
    // the observation time the engine gives for the active room.
    if (isAtWork && Engine->CurrentMode() == MemoryPalaceMode::Sequential)
        DispatchHUDEvent(HUDEvent::OnRecreateSequentialNewRoomFlowContinuation01, &*View, Engine->GetActiveRecreateRoomObservationTime());
}

void MindPalaceHUDMediator::OnViewDisable() {
    if (!std::exchange(isAtWork, false)) return;
    for (const auto& processor : processors) processor->OnDisable();
    // Sequences are unbound before the running ones are broken, so that the events of the break
    // cannot start them anew. The mappings go last, as BreakHUDSequences still dispatches through
    // EventMap.
    for (const auto& processor : processors) processor->UnbindSequences();
    BreakHUDSequences();
    EventMap->UnmapAll();
}

void MindPalaceHUDMediator::PreDestroy() {
    // The member is emptied first, so anything that goes through the processors meanwhile finds
    // none that is already destroyed.
    for (const auto& processor : std::exchange(processors, {})) {
        processor->UnbindSequences();
        IInjectionBinder::Destroy(*processor);
    }
    // The binding holds a bare pointer to this object and must not outlast it.
    ownBinding.reset();
}

void MindPalaceHUDMediator::BreakHUDSequences() {
    // Breaks the running work in three places: the view's activities, the waiting commands, which
    // are told by event, and the processors' own sequences. It leaves the bindings in place, so
    // sequences can start again afterwards.
    View->BreakActivities();
    EventMap->Dispatch(HUDEvent::BreakAllWaitCommands);
    for (const auto& processor : processors) processor->BreakSequences();
}

void MindPalaceHUDMediator::Set(HUDSwitches::Switch which, bool value) {
    // The switch is named by a pointer to member, so one method serves them all and can compare
    // the old value with the new.
    const bool changed = std::exchange(switches.*which, value) != value;
    // The button depends on the local and the global switch together. It is set even when the
    // value is the same, whereas the events below are sent only on a change.
    if (which == &HUDSwitches::DoNotShowModeButtonLocal || which == &HUDSwitches::DoNotShowModeButtonGlobal)
        View->SetButtonModeSelection(!switches.DoNotShowModeButton());
    if (!changed) return;
    if (which == &HUDSwitches::DoNotProposeRecreateSingleRoom) EventMap->Dispatch(HUDEvent::OnDoNotProposeRecreateSingleRoomChanged, value);
    if (which == &HUDSwitches::DoNotProposeRoomUnlock) EventMap->Dispatch(HUDEvent::OnDoNotProposeRoomUnlockChanged, value);
    if (which == &HUDSwitches::DoNotTrackInventoryButton) EventMap->Dispatch(HUDEvent::OnDoNotTrackInventoryButtonChanged, value);
}

void MindPalaceHUDMediator::OnMenu() {
    // A press that arrives after the palace has begun to close is ignored.
    if (!isAtWork) return;
    // With a palace step the lesson's menu is shown. Otherwise the pause screen opens on top,
    // leaving the present screen beneath it.
    if (stepData) return ScreensController->Show(ui::Screens::LessonMenu, ui::Transition::RightToLeft);
    ScreensController->Show(ui::Screens::MindPalacePause, ui::Transition::TopToBottom, ui::ScreenBehavior::OpenOnTop);
}
}
