#include "services/config/internal/config_controller.h"

namespace services {

const records::Config& ConfigController::Config() const {
    if (loaded.empty()) throw std::logic_error("The configuration is not loaded");
    return *loaded.back();
}

void ConfigController::Load() {
    if (isLoading) return Log.Warn("Already loading");
    Log.Debug("Loading...");
    isLoading = true;
    // The copy that ships with the app is older than any record held, and knows of no maintenance.
    const auto fallback = loaded.empty() ? TorvikConfig::Fallback::Allowed : TorvikConfig::Fallback::Never;
    try {
        TorvikConfig::LoadConfig(*this, {this, &ConfigController::OnComplete}, {this, &ConfigController::OnError}, fallback);
    } catch (...) {
        if (!isLoading) throw; // it comes from a listener of the result
        Log.Error(std::current_exception());
        OnError(ConfigExceptionsUtil::ToConfigException(std::current_exception()));
    }
}

void ConfigController::OnComplete(const std::shared_ptr<const records::Config>& config) {
    Log.Debug("OnComplete");
    // During maintenance the same record comes every few seconds, for hours.
    if (loaded.empty() || loaded.back()->ToJson() != config->ToJson()) loaded.push_back(config);
    isLoading = false;
    Dispatcher->Dispatch(ConfigEvent::LoadSuccess);
}

void ConfigController::OnError(const ConfigException& error) {
    isLoading = false;
    Dispatcher->Dispatch(ConfigEvent::LoadFail, error);
}
}
