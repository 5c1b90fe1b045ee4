#pragma once
#include "app/config/config_controller.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "framework/engine_layer/async_resolver.h"
#include "framework/engine_layer/logger.h"
#include "ui/screens/screens_controller.h"

namespace app {

// Holds its binding, and the app on the maintenance screen, for as long as the configuration says so.
class MaintenanceModeCheckCommand final : public Command<> {
    static constexpr double RecheckSeconds = 10;

    void Execute() override;
    bool IsUnderMaintenance() const { return ConfigController->Config().Environment.MaintenanceModeEnabled; }
    void ScheduleRecheck();
    void OnConfigLoaded();

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IConfigController> ConfigController{this};
    Inject<ui::IScreensController> ScreensController{this};
    RunHandle run;
};
}
