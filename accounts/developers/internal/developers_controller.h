#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/developers/developers_controller.h"
#include "engine_layer/log_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/config/config_controller.h"

namespace accounts {

// While a developer is signed in, every line of the log reaches its file at once.
class DevelopersController final : public Object, public IDevelopersController {
    void PostConstruct() override;
    bool IsSandboxBuild() const override;
    const records::DeveloperInfo* GetCurrentDeveloperInfo() const override;
    void UpdateLogging();

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IAuthController> AuthController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ILogController> LogController{this};
};
}
