#include "app/input/input_module.h"
#include "app/input/input_commands.h"
#include "app/input/internal/input_controller.h"
#include "ui/screens/screens_controller.h"

namespace app {

void InputModule::PostConstruct() {
    InjectionBinder->Bind<IInputController, InputController>().ConstructOnStart();

    CommandBinder->Bind(ui::ScreenEvent::Shown).And(ui::ScreenEvent::Hidden).To<UpdateMultiTouchCommand>();

    // What the features block is in start/input_blocks_module.cpp.
    CommandBinder->Bind(ui::ScreenEvent::TransitionStart).To<DisableInputCommand>();
    CommandBinder->Bind(ui::ScreenEvent::TransitionEnd).To<EnableInputCommand>();
}
}
