/*
 * Applies the camera and joystick settings to a view and decides whether hearts are shown, so that
 * its callers share one rule for each. The functions keep no state and read settings,
 * configuration and switches afresh on each call.
 */
#pragma once
#include "palace/visit/hud_mediator_behaviour.h"
#include "palace/visit/view/hud/mind_palace_hud_view.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"

// What processors and commands both decide.
namespace palace {

inline void applyCameraSettings(MindPalaceHUDView& view, const services::ISettingsController& settings) {
    using services::Settings;
    view.SetCameraController(settings.Get(Settings::CameraControllerType));
    view.SetCameraControllerInversion(settings.Get(Settings::CameraInversionHorizontal), settings.Get(Settings::CameraInversionVertical));
}

inline void applyJoystickSettings(MindPalaceHUDView& view, services::IConfigController& configuration) {
    const auto& config = configuration.Config().MemoryPalaces;
    view.SetJoystickMoveDynamic(config.JoystickMoveDynamic, config.JoystickMoveRememberPosition);
    view.SetJoystickLookDynamic(config.JoystickLookDynamic, config.JoystickLookRememberPosition);
}

inline bool showsHearts(const IHUDMediatorBehaviour& hud, MemoryPalaceMode mode) {
    // One objection is enough to hide the hearts: exploration mode, the switch, or a tutorial
    // step. Any mode but Exploration passes the first test, None included.
    return mode != MemoryPalaceMode::Exploration && !hud.Switches().DoNotShowHeartsInRecreation && !hud.IsTutorialStep();
}
}
