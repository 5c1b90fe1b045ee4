/*
 * Holds this start's number, which PostConstruct sets; before that it is 0, which
 * IsFirstSessionOnTheDevice also takes for a first start.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/object.h"
#include "services/session/session_controller.h"

namespace services {

class SessionController final : public Object, public ISessionController {
    void PostConstruct() override;
    int LocalSessionNumber() const override { return number; }

    Logger Log{this, LogLevel::Warning};
    int number = 0;
};
}
