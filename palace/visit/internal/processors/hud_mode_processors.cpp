/*
 * Decides which modes can be chosen and what has to happen before a switch. A choice in the menu
 * goes to the mediator's TrySwitchMode; the switch processor's own TrySwitchMode checks hearts and
 * asks before a recall or creation is left. SwitchMode then dispatches one of two commands, as the
 * sequential mode has its own.
 */
#include "palace/visit/internal/processors/hud_mode_processors.h"
#include "palace/visit/memory_palace_not_enough_hearts_popup_data.h"
#include "palace/visit/popup_data.h"

namespace palace {

MemoryPalaceModeInfo HUDModeSwitchProcessor::GetDefaultModeInfo(MemoryPalaceMode mode) const {
    const auto& config = ConfigController->Config().MemoryPalaces;
    return MemoryPalaceModeInfo(mode)
        .SetMovePlayerOnModeSwitch(mode != MemoryPalaceMode::Exploration && !config.NoPlayerTeleportWhenPossible)
        .SetObservationTimeScaleFactor(float(config.DefaultObservationTimeScaleFactor))
        .SetStartRoom(mode == MemoryPalaceMode::SingleRoom ? Switches().RoomToRecreateAlias : QString());
}

void HUDModeSwitchProcessor::TrySwitchMode(const MemoryPalaceModeInfo& modeInfo) {
    Log.Debug("TrySwitchMode: {0}", modeInfo.mode);
    // Exploration needs no hearts, so a user without any can still get out of a recall. A refusal
    // returns before the event at the end is dispatched.
    if (modeInfo.mode != MemoryPalaceMode::Exploration && !Switches().LetEnterRecreateWithNoHearts && HeartsController->IsNoHearts())
        return PopupController->Open(ui::Popups::MemoryPalaceNotEnoughHearts, {MemoryPalaceNotEnoughHeartsPopupMode::EnteringMode});
    if (Engine->CurrentMode() == MemoryPalaceMode::Exploration) {
        SwitchMode(modeInfo);
    } else {
        // The mode info is copied, since the answer comes after this call has returned and its
        // reference may be gone.
        const auto onAnswer = [this, modeInfo](ui::GenericPopupButton button) {
            if (button == ui::GenericPopupButton::Yes) SwitchMode(modeInfo);
        };
        PopupController->Open(ui::Popups::MemoryPalaceGeneric,
                              MemoryPalaceGenericPopupData::MemoryPalaceConfirmModeExitPreset({this, onAnswer}),
                              ui::PopupBehavior::OpenOnTop);
    }
    // Reached while the question may still be open, so it reports an attempt and not a completed
    // switch.
    EventMap->Dispatch(HUDEvent::OnTrySwitchMode, modeInfo.mode);
}

void HUDModeSwitchProcessor::SwitchMode(const MemoryPalaceModeInfo& modeInfo) {
    const bool isSequential = modeInfo.mode == MemoryPalaceMode::Sequential;
    Mediator->DispatchHUDEvent(isSequential ? HUDEvent::OnToSequentialModeSwitch : HUDEvent::OnToNonSequentialModeSwitch, &*View, modeInfo);
}

void HUDModeMenuProcessor::OnModeSelect() {
    using enum MemoryPalaceMode;
    const auto current = Engine->CurrentMode();
    // The current mode is listed too, so that it cannot be chosen again.
    std::set unavailable{current};
    if (Switches().RoomToRecreateAlias.isEmpty()) unavailable.insert(SingleRoom);
    const auto isOpen = [this](const MemoryPalaceRoom& room) { return !room.Items.empty() && Catalogue->CheckRoomUnlocked(room); };
    // One room that is both furnished and unlocked is enough. An unlocked empty room beside a
    // locked furnished one does not count, and both modes are barred.
    if (std::ranges::none_of(Catalogue->GetCurrentPalace().Rooms, isOpen)) unavailable.insert({Sequential, EntirePalace});
    if (const auto* developer = DevelopersController->GetCurrentDeveloperInfo(); !developer || !developer->CreationModeEnabled)
        unavailable.insert(Creation);
    PopupController->Open(ui::Popups::MemoryPalaceMode,
                          {.currentMode = current,
                           .NonAvailableModes = unavailable,
                           .ModeTags = {{current, "Current"}},
                           .OnMode = {this, [this](MemoryPalaceMode mode) { Mediator->TrySwitchMode(mode); }}});
}
}
