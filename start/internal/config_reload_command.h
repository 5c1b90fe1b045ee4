#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "services/config/config_controller.h"

namespace start {

// Fetches the configuration anew. When that fails, the chain goes on with the one that is held.
class ConfigReloadCommand final : public Command<> {
    Inject<IEventMap> EventMap{this};
    Inject<services::IConfigController> ConfigController{this};

    void Execute() override {
        const auto run = Retain();
        EventMap->Map(services::ConfigEvent::LoadSuccess, this, [run] { run.Release(); });
        EventMap->Map(services::ConfigEvent::LoadFail, this, [run](const services::ConfigException&) { run.Release(); });
        ConfigController->Load();
    }
};
}
