/*
 * Declares the command that limits how the device may turn. Execute applies what Rule returns, and
 * Rule itself changes nothing. The payload may be empty, which stands for no current lesson step.
 */
#pragma once
#include "engine_layer/device_controller.h"
#include "framework/commands/command.h"
#include "records/lessons/lesson_step.h"
#include "ui/hud/palace_presence.h"
#include "ui/screens/screens_controller.h"

namespace ui {

using CurrentLessonStep = std::optional<records::LessonStepType>;

// Chooses which ways the picture may turn.
class UpdateAvailableOrientationsCommand final : public Command<CurrentLessonStep> {
    void Execute(const CurrentLessonStep& step) override;
    std::optional<DeviceScreenOrientation> Rule(const CurrentLessonStep& step) const; // none: as it is

    Inject<IScreensController> ScreensController{this};
    Inject<IPalacePresence> PalacePresence{this};
    Inject<IDeviceController> DeviceController{this};
};
}
