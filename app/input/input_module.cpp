/*
 * Binds the input controller, built at start, and has input blocked while a screen transition
 * runs.
 */
#include "app/input/input_module.h"
#include "app/input/input_commands.h"
#include "app/input/internal/input_controller.h"
#include "ui/screens/screens_controller.h"

namespace app {

void InputModule::PostConstruct() {
    InjectionBinder->Bind<IInputController, InputController>().ConstructOnStart();

    // What the features block is in start/input_rules_module.cpp.
    CommandBinder->Bind(ui::ScreenEvent::TransitionStart).To<DisableInputCommand>();
    // Pairs with the start: input that was disabled there is enabled here.
    CommandBinder->Bind(ui::ScreenEvent::TransitionEnd).To<EnableInputCommand>();
}
}
