#pragma once
#include "app/input/input_controller.h"
#include "engine/input.h"
#include "framework/core/object.h"
#include "framework/engine_layer/logger.h"

namespace app {

class InputController final : public Object, public IInputController {
    void PostConstruct() override { EnableInput(); }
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
