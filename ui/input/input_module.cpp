/*
 * Binds the input controller and ties it to the life of screens and their transitions.
 */
#include "ui/input/input_module.h"
#include "ui/input/input_commands.h"
#include "ui/input/internal/input_controller.h"
#include "ui/screens/screens_controller.h"

namespace ui {

void InputModule::PostConstruct() {
    InjectionBinder->Bind<IInputController, InputController>().ConstructOnStart();

    CommandBinder->Bind(ScreenEvent::Shown).And(ScreenEvent::Hidden).To<UpdateMultiTouchCommand>();

    // What the features block is in start/input_blocks_module.cpp.
    CommandBinder->Bind(ScreenEvent::TransitionStart).To<DisableInputCommand>();
    // Mirrors the binding above: a start without its end would leave one block standing.
    CommandBinder->Bind(ScreenEvent::TransitionEnd).To<EnableInputCommand>();
}
}
