/*
 * Chooses the source on each load. For the remote one it wraps the caller's callbacks, so that a
 * network failure can still end in onComplete with the shipped copy.
 */
#include "services/config/torvik_config.h"
#include "services/config/internal/config_repositories.h"

namespace services {

void TorvikConfig::LoadConfig(Object& owner, const OnComplete& onComplete, const OnError& onError, Fallback fallback) {
    const auto settings = ConfigSettings::Get();
    if (settings.Source != ConfigSettings::RemoteSource) return ConfigRepositoryLocal::Load("config", onComplete, onError);

    const bool mayFallBack = settings.FallbackEnabled && fallback == Fallback::Allowed;
    auto fallBack = [=](const ConfigException& failure) {
        if (failure.error != ConfigError::NetworkError || !mayFallBack) return onError(failure);
        // Set before the load, because the local repository answers within the call and a listener
        // may ask at once.
        FallbackUsed = true;
        ConfigRepositoryLocal::Load("config_fallback", onComplete, onError);
    };
    auto arrived = [=](const std::shared_ptr<const records::Config>& config) {
        FallbackUsed = false;
        onComplete(config);
    };
    // There is no hurry where nothing can stand in.
    const double timeout = mayFallBack && settings.FallbackTimeout >= 1 ? settings.FallbackTimeout / 1000. : DefaultTimeoutSeconds;
    // A FallbackTimeout of 2500 gives 2.5 seconds; 0 gives the default 20.
    ConfigRepositoryRemote::Load(owner, timeout, {&owner, arrived}, {&owner, fallBack});
}
}
