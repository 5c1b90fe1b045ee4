#pragma once
#include "app/config/config_controller.h"
#include "framework/commands/command.h"
#include "framework/engine_layer/app_controller.h"
#include "framework/engine_layer/logger.h"
#include "ui/screens/screens_controller.h"

namespace app {

// Holds its binding for good, and the app on the update screen, when this version is older than the configuration allows.
class ForceUpdateCheckClientVersionCommand final : public Command<> {
    void Execute() override;

    Logger Log{this, LogLevel::Warning};
    Inject<IAppController> AppController{this};
    Inject<IConfigController> ConfigController{this};
    Inject<ui::IScreensController> ScreensController{this};
    RunHandle run;
};
}
