/*
 * Declares the counting controller. The count lives here, while the state that touches obey lives
 * in the static Input, which the queries read directly.
 */
#pragma once
#include "engine/canvas/input.h"
#include "engine_layer/logger.h"
#include "framework/core/object.h"
#include "ui/input/input_controller.h"

namespace ui {

class InputController final : public Object, public IInputController {
    /* The count stays at 0, so this clears any block Input still holds. */
    void PostConstruct() override { EnableInput(); }
    /* Input's state outlives this object, so a remaining block is lifted whatever the count. */
    void PreDestroy() override { Input::SetBlocked(false); }

    bool IsInputEnabled() const override { return !Input::IsBlocked(); }
    bool IsMultiTouchEnabled() const override { return Input::IsMultiTouchEnabled(); }
    void EnableInput() override;
    void DisableInput() override;
    void EnableMultiTouch() override;
    void DisableMultiTouch() override;

    Logger Log{this, LogLevel::Warning};
    int inputCounter = 0;
};
}
