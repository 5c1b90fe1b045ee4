/*
 * Declares a command that joins two waits, for the cloud app and for the controller's load, by
 * keeping its run handle until a callback ends it.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "services/config/config_controller.h"

namespace services {

// Waits for the cloud, then for the configuration. Fails with a ConfigException.
class ConfigLoadCommand final : public Command<> {
    void Execute() override;
    // The bindings lead to this command, so they have to go before it does.
    void PreDestroy() override { cloudSignals.RemoveAll(); }
    void OnCloudInitialized();
    void OnCloudError(const std::exception_ptr& error);
    void Load();
    void OnLoadSuccess();
    void OnLoadFail(const ConfigException& error);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IConfigController> ConfigController{this};
    SignalBindings cloudSignals;
    // Stays unused when a record was held already; the command then ends with Execute.
    RunHandle run;
};
}
