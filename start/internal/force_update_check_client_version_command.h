#pragma once
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "services/config/config_controller.h"
#include "ui/screens/screens_controller.h"

namespace start {

// Holds its binding for good, and the app on the update screen, when this version is older than the configuration allows.
class ForceUpdateCheckClientVersionCommand final : public Command<> {
    void Execute() override;

    Logger Log{this, LogLevel::Warning};
    Inject<IAppController> AppController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ui::IScreensController> ScreensController{this};
    RunHandle run;
};
}
