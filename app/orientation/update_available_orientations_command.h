#pragma once
#include "framework/commands/command.h"
#include "framework/engine_layer/device_controller.h"
#include "records/lesson_step.h"
#include "ui/screens/screens_controller.h"

namespace app {

// What the rule must know besides the screens.
struct Whereabouts {
    bool isInMemoryPalace = false;
    std::optional<records::LessonStepType> currentStep;
};

// Chooses which ways the picture may turn.
class UpdateAvailableOrientationsCommand final : public Command<Whereabouts> {
    void Execute(const Whereabouts& where) override;
    std::optional<DeviceScreenOrientation> Rule(const Whereabouts& where) const; // none: as it is

    Inject<ui::IScreensController> ScreensController{this};
    Inject<IDeviceController> DeviceController{this};
};
}
