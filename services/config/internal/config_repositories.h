/*
 * Two sources of the configuration that answer alike: a parsed record goes to onComplete, a
 * failure to onError as a ConfigException.
 */
#pragma once
#include "services/config/config_settings.h"
#include "services/config/torvik_config.h"

namespace services {

struct ConfigRepositoryLocal {
    static void Load(const QString& fileName, const TorvikConfig::OnComplete& onComplete, const TorvikConfig::OnError& onError);
};

// The remote configuration service. Every load fetches.
struct ConfigRepositoryRemote {
    static constexpr auto ConfigField = "config";

    // The timeout is in seconds.
    static void Load(Object& owner, double timeout, const TorvikConfig::OnComplete& onComplete, const TorvikConfig::OnError& onError);
};
}
