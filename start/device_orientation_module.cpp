/*
 * Has the allowed orientations worked out anew whenever a screen is shown or destroyed, with the
 * current lesson step as the command's argument.
 */
#include "start/device_orientation_module.h"
#include "learning/lessons/lesson_controller.h"
#include "ui/orientation/update_available_orientations_command.h"

namespace start {

void DeviceOrientationModule::PostConstruct() {
    auto currentStep = [this] {
        const auto* step = InjectionBinder->Get<learning::ILessonController>()->CurrentStep();
        // Outside a lesson step the command gets an empty CurrentLessonStep.
        return step ? ui::CurrentLessonStep(step->StepType) : ui::CurrentLessonStep();
    };
    CommandBinder->Bind(ui::ScreenEvent::Shown).And(ui::ScreenEvent::Destroyed).To<ui::UpdateAvailableOrientationsCommand>(currentStep);
}
}
