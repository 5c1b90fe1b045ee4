/*
 * Changes the HUD, its switches or the engine in one step, so that a sequence can go on without
 * waiting. The aliases bind one method or switch to a command template at compile time; the
 * classes after them first work something out from the mediator, the engine or the settings. Some
 * of them decide whether a sequence goes on at all: Break ends the command's own, while a dispatch
 * starts another. They keep no state between runs, so a result depends on what the mediator and
 * engine report at that moment.
 */
#pragma once
#include "framework/commands/command_binder.h"
#include "palace/visit/internal/commands/hud_command.h"
#include "palace/visit/internal/hud_controls.h"
#include "palace/visit/view/hud/compass_component.h"

// The commands that end at once.
namespace palace {

using HUDEmptyViewCommand = HUDViewCommand<&MindPalaceHUDView::EmptyState>;
using HUDFadeAddElementsCommand = HUDViewCommand<&MindPalaceHUDView::AddFadeElements>;
using HUDSetBlackScreenMessageCommand = HUDViewCommand<&MindPalaceHUDView::SetBlackScreenMessage>;
using HUDSetButtonSkipCommand = HUDViewCommand<&MindPalaceHUDView::SetButtonSkip>;
using HUDSetCountdownCommand = HUDViewCommand<&MindPalaceHUDView::SetCountdown>;
using HUDSetEnabledButtonMenuCommand = HUDViewCommand<&MindPalaceHUDView::SetButtonMenuActive>;
using HUDSetEnabledInputCommand = HUDViewCommand<&MindPalaceHUDView::SetInputEnabled>;
using HUDSetEnabledMovementCommand = HUDViewCommand<&MindPalaceHUDView::SetMovementEnabled>;
using HUDSetMessageCenterCommand = HUDViewCommand<&MindPalaceHUDView::SetMessageCenter>;
using HUDSetMessageTopCommand = HUDViewCommand<&MindPalaceHUDView::SetMessageTop>;
using HUDSetRecreateButtonSizeCommand = HUDViewCommand<&MindPalaceHUDView::SetButtonRecreateSingleRoomSize>;
using HUDSetVisibleCommand = HUDViewCommand<&MindPalaceHUDView::SetHUDEnabled>;

using HUDSetDoNotDeductHeartsCommand = HUDSwitchCommand<&HUDSwitches::DoNotDeductHearts>;
using HUDSetDoNotProposeRecreateSingleRoomCommand = HUDSwitchCommand<&HUDSwitches::DoNotProposeRecreateSingleRoom>;
using HUDSetDoNotProposeRoomUnlockCommand = HUDSwitchCommand<&HUDSwitches::DoNotProposeRoomUnlock>;
using HUDSetDoNotShowHeartsInRecreationCommand = HUDSwitchCommand<&HUDSwitches::DoNotShowHeartsInRecreation>;
using HUDSetDoNotShowModeButtonCommand = HUDSwitchCommand<&HUDSwitches::DoNotShowModeButtonLocal>;
using HUDSetDoNotShowModeButtonGlobalCommand = HUDSwitchCommand<&HUDSwitches::DoNotShowModeButtonGlobal>;
using HUDSetDoNotTrackInventoryButtonCommand = HUDSwitchCommand<&HUDSwitches::DoNotTrackInventoryButton>;
using HUDSetDoNotTrackSpotClickCommand = HUDSwitchCommand<&HUDSwitches::DoNotTrackSpotClick>;
using HUDSetLetEnterRecreateWithNoHeartsCommand = HUDSwitchCommand<&HUDSwitches::LetEnterRecreateWithNoHearts>;
using HUDSetShowCorrectItemInInventoryCommand = HUDSwitchCommand<&HUDSwitches::ShowCorrectItemInInventory>;

using MemoryPalaceEngineSetCaptionsEnabledCommand = HUDEngineCommand<&palace_engine::IMemoryPalaceEngine::SetCaptionsEnabled>;
using MemoryPalaceEngineSetCaptionsModeCommand = HUDEngineCommand<&palace_engine::IMemoryPalaceEngine::SetCaptionsMode>;
using MemoryPalaceEngineSetEnabledItemsMarkersHints = HUDEngineCommand<&palace_engine::IMemoryPalaceEngine::SetSpotHintsVisible>;

class HUDAddHUDHintCommand final : public HUDCommand<HUDHints> {
    // The new hints are ORed into the ones already on, so earlier hints stay and adding one twice
    // changes nothing.
    void Execute(HUDHints hints) override { Mediator->SetHUDHints(Mediator->Switches().HUDHints | hints); }
};

class HUDRemoveHUDHintCommand final : public HUDCommand<HUDHints> {
    // Starts from the current hints and takes out just the given ones, so that hints set by other
    // sequences survive.
    void Execute(HUDHints hints) override { Mediator->SetHUDHints(without(Mediator->Switches().HUDHints, hints)); }
};

class HUDFadeAddElementsForSequentialTimerCommand final : public HUDCommand<HUDEvent::View, int> {
    void Execute(HUDEvent::View view, int seconds) override {
        // Both conditions must hold: with 0 seconds there is no time to show, and the step mode
        // without a timer hides it even when seconds is, say, 30.
        if (seconds > 0 && !Mediator->IsStepMode(records::MemoryPalaceStepMode::SEQUENTIAL_RECREATION_WITHOUT_TIMER))
            view->AddFadeElements(HUDViewFadeElements::MessageTop | HUDViewFadeElements::TimerTop);
    }
};

class HUDSetBlackScreenMessageModeSwitchCommand final : public Command<HUDEvent::View, MemoryPalaceModeInfo> {
    void Execute(HUDEvent::View view, const MemoryPalaceModeInfo& info) override;
};

class HUDSetCenterMessageWhenModeCompleteCommand final : public Command<HUDEvent::View, MemoryPalaceModeInfo, QString> {
    // The mode info arrives with the arguments but has no influence on the text.
    void Execute(HUDEvent::View view, const MemoryPalaceModeInfo&, const QString& text) override { view->SetMessageCenter(text); }
};

// Tells the player which room to go to before a recreation can begin there.
class HUDSetMessageCenterRecreatingRoomToEnterCommand final : public HUDCommand<HUDEvent::View> {
    void Execute(HUDEvent::View view) override {
        // Needs a current palace, since the start room is read straight from its mode info.
        const auto& room = Engine->CurrentPalaceInfo()->CurrentModeInfo.StartRoomAlias;
        // An empty string clears the message once the player is in the start room. With a start
        // room named Hall and the player elsewhere, the text is "Enter Hall".
        view->SetMessageCenter(room == Engine->GetCurrentRoomAlias() ? QString() : "Enter " + Engine->GetRoomName(room));
    }
};

class HUDSetEnabledCameraRotationCommand final : public Command<HUDEvent::View, bool> {
    Inject<services::ISettingsController> SettingsController{this};

    void Execute(HUDEvent::View view, bool enabled) override {
        // Switching on reads the user's settings again, so a controller or inversion changed in
        // the meantime takes effect. Switching off replaces only the controller and leaves the
        // inversion as it was.
        enabled ? applyCameraSettings(*view, *SettingsController) : view->SetCameraController(services::ControllerType::None);
    }
};

class HUDApplyJoystickSettingsCommand final : public Command<HUDEvent::View> {
    Inject<services::IConfigController> ConfigController{this};
    // The configuration is read on each run, so the command can be repeated to bring the view in
    // line with it.
    void Execute(HUDEvent::View view) override { applyJoystickSettings(*view, *ConfigController); }
};

class HUDSetEnabledHeartsDependingOnModeCommand final : public HUDCommand<HUDEvent::View> {
    // Nobody passes in whether hearts are shown: showsHearts derives it from the engine's current
    // mode, the switches and the tutorial state, so this has to run after those have been set.
    void Execute(HUDEvent::View view) override { view->SetHeartsEnabled(showsHearts(*Mediator, Engine->CurrentMode()), false); }
};

class MemoryPalaceEngineSetTutorialCompassActive final : public HUDCommand<bool> {
    // The first room's position is asked for only when the compass goes on; for switching it off a
    // default vector fills the argument.
    void Execute(bool active) override { Engine->SetCompassActive(active, active ? Engine->GetFirstRoomPosition() : Vector3()); }
};

class MemoryPalaceEngineSetCompassInstanceCommand final : public HUDCommand<> {
    void Execute() override {
        // The player is checked before the compass parent is dereferenced. Without a player no
        // compass is made and the sequence ends here.
        Engine->PlayerExists() ? Engine->SetCompassInstance(CompassComponent::New(*Engine->GetCompassParent())) : Break();
    }
};

// Guards the steps behind it in a sequence: they run only while an item is selected.
class MemoryPalaceEngineBreakIfNoSelectedItemCommand final : public HUDCommand<> {
    void Execute() override {
        if (!Engine->SelectedItem()) Break();
    }
};

// Ends the sequences bound to the event it is given, rather than just the one it runs in. The
// event is dereferenced, so it must not be null.
class BreakEventSequenceCommand final : public Command<const EventBase*> {
    Inject<ICommandBinder> CommandBinder{this};
    void Execute(const EventBase* event) override { CommandBinder->BreakAll(*event); }
};

// Starts a further stage of the flow from room to room, without ending anything.
template <const HUDSequence<int>& Next> class SequentialDispatchCommand final : public HUDCommand<HUDEvent::View> {
    Inject<IEventDispatcher> Dispatcher{this};
    // The observation time is read when the command runs, so the stage gets the time of the room
    // that is active then, not of the one active when the flow began.
    void Execute(HUDEvent::View view) override { Dispatcher->Dispatch(Next, view, Engine->GetActiveRecreateRoomObservationTime()); }
};
using SequentialDispatchContinuation01Command = SequentialDispatchCommand<HUDEvent::OnRecreateSequentialNewRoomFlowContinuation01>;
using HUDDispatchSequentialNewRoomFlowCommand = SequentialDispatchCommand<HUDEvent::OnRecreateSequentialNewRoomFlow>;

// Sits where the flow would otherwise wait for the player to walk into the next room. If the
// player is there already, that wait is cut off and the second continuation is dispatched instead.
class SequentialBreakIfPlayerInActiveRoomAndDispatchContinuation02Command final : public HUDCommand<HUDEvent::View, int> {
    Inject<IEventDispatcher> Dispatcher{this};
    void Execute(HUDEvent::View view, int seconds) override;
};
}
