/*
 * Keeps the configuration in use and announces how each load ended. Load asks TorvikConfig, whose
 * answer comes back to OnComplete or OnError. A failed load leaves the record held before in use,
 * so IsLoaded and IsLoading can both be true during a reload.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "services/config/config_controller.h"
#include "services/config/torvik_config.h"

namespace services {

class ConfigController final : public Object, public IConfigController {
    bool IsLoading() const override { return isLoading; }
    bool IsLoaded() const override { return !loaded.empty(); }
    const records::Config& Config() const override;
    bool IsFallbackConfig() const override { return TorvikConfig::FallbackUsed; }
    void Load() override;

    void OnComplete(const std::shared_ptr<const records::Config>& config);
    void OnError(const ConfigException& error);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    std::vector<std::shared_ptr<const records::Config>> loaded; // the last one counts; others may still point into the earlier
    bool isLoading = false;
};
}
