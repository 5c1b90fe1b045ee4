#include "start/device_orientation_module.h"
#include "app/orientation/update_available_orientations_command.h"
#include "learning/lessons/lesson_controller.h"

namespace start {

void DeviceOrientationModule::PostConstruct() {
    auto currentStep = [this] {
        const auto* step = InjectionBinder->Get<learning::ILessonController>()->CurrentStep();
        return step ? app::CurrentLessonStep(step->StepType) : app::CurrentLessonStep();
    };
    CommandBinder->Bind(ui::ScreenEvent::Shown).And(ui::ScreenEvent::Destroyed).To<app::UpdateAvailableOrientationsCommand>(currentStep);
}
}
