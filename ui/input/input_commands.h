/*
 * Turns events into calls on the input controller. Disabling and enabling must be run in pairs,
 * because the controller counts the blocks.
 */
#pragma once
#include "framework/commands/command.h"
#include "ui/hud/palace_presence.h"
#include "ui/input/input_controller.h"

namespace ui {

class DisableInputCommand final : public Command<> {
    Inject<IInputController> InputController{this};
    void Execute() override { InputController->DisableInput(); }
};

class EnableInputCommand final : public Command<> {
    Inject<IInputController> InputController{this};
    void Execute() override { InputController->EnableInput(); }
};

/* Sets multi-touch outright from the palace presence instead of counting, so it can run after any
   number of screen events. */
class UpdateMultiTouchCommand final : public Command<> {
    Inject<IInputController> InputController{this};
    Inject<IPalacePresence> PalacePresence{this};
    void Execute() override {
        PalacePresence->IsInMemoryPalace() ? InputController->EnableMultiTouch() : InputController->DisableMultiTouch();
    }
};
}
