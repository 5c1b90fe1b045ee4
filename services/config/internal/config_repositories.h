#pragma once
#include "ui/config/config_settings.h"
#include "ui/config/torvik_config.h"

namespace ui {

struct ConfigRepositoryLocal {
    static void Load(const QString& fileName, const TorvikConfig::OnComplete& onComplete, const TorvikConfig::OnError& onError);
};

// The remote configuration service. Every load fetches.
struct ConfigRepositoryRemote {
    static constexpr auto ConfigField = "config";
    static constexpr double DefaultTimeoutSeconds = 20;

    static void Load(Object& owner, const ConfigSettings& settings, const TorvikConfig::OnComplete& onComplete,
                     const TorvikConfig::OnError& onError);
};
}
