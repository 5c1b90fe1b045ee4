#include "start/device_orientation_module.h"
#include "app/orientation/update_available_orientations_command.h"

namespace start {

void DeviceOrientationModule::PostConstruct() {
    auto currentStep = [] { return app::CurrentLessonStep(); }; // to come: the type of ILessonController's CurrentStep
    CommandBinder->Bind(ui::ScreenEvent::Shown).And(ui::ScreenEvent::Destroyed).To<app::UpdateAvailableOrientationsCommand>(currentStep);
}
}
