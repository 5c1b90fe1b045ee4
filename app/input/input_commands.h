/*
 * Three small commands that pass an event they are bound to on to the input controller: two switch
 * input off and on, and the third allows several touches only inside a memory palace.
 */
#pragma once
#include "app/input/input_controller.h"
#include "framework/commands/command.h"

namespace app {

class DisableInputCommand final : public Command<> {
    Inject<IInputController> InputController{this};
    void Execute() override { InputController->DisableInput(); }
};

class EnableInputCommand final : public Command<> {
    Inject<IInputController> InputController{this};
    void Execute() override { InputController->EnableInput(); }
};

class UpdateMultiTouchCommand final : public Command<bool> {
    Inject<IInputController> InputController{this};
    void Execute(bool isInMemoryPalace) override {
        isInMemoryPalace ? InputController->EnableMultiTouch() : InputController->DisableMultiTouch();
    }
};
}
