/*
 * Holds a command chain at the maintenance screen by loading the configuration again and again.
 * Each load's result, good or bad, leads to the next one until maintenance is over and the UI
 * bundle is there; then the loading screen takes over.
 */
#pragma once
#include "engine_layer/assets_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "services/config/config_controller.h"
#include "ui/screens/screens_controller.h"

namespace start {

// Holds its binding, and the app on the maintenance screen, for as long as the configuration says so.
class MaintenanceModeCheckCommand final : public Command<> {
    // Counted from a load's answer, not from its request.
    static constexpr double RecheckSeconds = 10;

    void Execute() override;
    bool IsUnderMaintenance() const { return ConfigController->Config().Environment.MaintenanceModeEnabled; }
    void ScheduleRecheck();
    void OnConfigLoaded();

    Logger Log{this, LogLevel::Warning};
    Inject<IAssetsController> AssetsController{this};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ui::IScreensController> ScreensController{this};
    RunHandle run;
};
}
