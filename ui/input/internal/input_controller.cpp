/*
 * Counts the blocks and passes the outcome on to Input; multi-touch is a plain switch.
 */
#include "ui/input/internal/input_controller.h"

namespace ui {

void InputController::EnableInput() {
    // Stops at zero: otherwise a surplus call would make it -1 and swallow the next block.
    inputCounter = std::max(inputCounter - 1, 0);
    Log.Debug("EnableInput: {0}", inputCounter);
    Input::SetBlocked(inputCounter > 0);
}

void InputController::DisableInput() {
    ++inputCounter;
    Log.Debug("DisableInput: {0}", inputCounter);
    Input::SetBlocked(true);
}

void InputController::EnableMultiTouch() {
    Log.Debug("EnableMultiTouch");
    Input::SetMultiTouchEnabled(true);
}

void InputController::DisableMultiTouch() {
    Log.Debug("DisableMultiTouch");
    Input::SetMultiTouchEnabled(false);
}
}
