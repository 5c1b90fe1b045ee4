#pragma once
#include "app/config/config_controller.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "framework/engine_layer/logger.h"

namespace app {

// Waits for the cloud, then for the configuration. Fails with a ui::ConfigException.
class ConfigLoadCommand final : public Command<> {
    void Execute() override;
    void PreDestroy() override { cloudSignals.RemoveAll(); }
    void OnCloudInitialized();
    void OnCloudError(const std::exception_ptr& error);
    void Load();
    void OnLoadSuccess();
    void OnLoadFail(const ui::ConfigException& error);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IConfigController> ConfigController{this};
    SignalBindings cloudSignals;
    RunHandle run;
};
}
