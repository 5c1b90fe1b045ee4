#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/developers/developers_controller.h"
#include "app/config/config_controller.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "framework/engine_layer/log_controller.h"
#include "framework/engine_layer/logger.h"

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
    Inject<app::IConfigController> ConfigController{this};
    Inject<ILogController> LogController{this};
};
}
