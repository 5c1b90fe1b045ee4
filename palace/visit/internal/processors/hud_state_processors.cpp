/*
 * Sets the HUD's starting state at construction and, later, reapplies the camera settings when one
 * of them changes. The lesson variant runs the plain start first and then sets shared switches
 * that hold offers back.
 */
#include "palace/visit/internal/processors/hud_state_processors.h"
#include "palace/visit/internal/hud_controls.h"

namespace palace {

void HUDInitialStateProcessor::PostConstruct() {
    // Comes first, as the calls below build on the emptied view.
    View->EmptyState();
    View->SetMovementEnabled(true);
    applyCameraSettings(*View, *SettingsController);
    applyJoystickSettings(*View, *ConfigController);
    View->SetButtonModeSelection(true);
    View->SetButtonRecreateSingleRoomSize(false);
    View->SetInputEnabled(true);
}

void HUDLessonStateProcessor::PostConstruct() {
    HUDInitialStateProcessor::PostConstruct();
    Mediator->Set(&HUDSwitches::DoNotShowModeButtonGlobal, true);
    Mediator->Set(&HUDSwitches::DoNotProposeRoomUnlock, true);
    Mediator->Set(&HUDSwitches::DoNotProposeRecreateSingleRoom, true);
    // Hearts are spared only in a tutorial step; other lesson steps store false.
    Mediator->Set(&HUDSwitches::DoNotDeductHearts, Mediator->IsTutorialStep());
}

void HUDSettingsProcessor::OnEnable() {
    EventMap->Map(services::SettingsEvent::Changed, this, [this](const services::SettingBase* setting) {
        using services::Settings;
        if (setting == &Settings::CameraControllerType || setting == &Settings::CameraInversionVertical ||
            setting == &Settings::CameraInversionHorizontal)
            applyCameraSettings(*View, *SettingsController);
    });
}
}
