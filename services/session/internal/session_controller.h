#pragma once
#include "app/session/session_controller.h"
#include "framework/core/object.h"
#include "framework/engine_layer/logger.h"

namespace app {

class SessionController final : public Object, public ISessionController {
    void PostConstruct() override;
    int LocalSessionNumber() const override { return number; }

    Logger Log{this, LogLevel::Warning};
    int number = 0;
};
}
