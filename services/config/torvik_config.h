#pragma once
#include "framework/core/callback.h"
#include "records/config/config.h"
#include "services/config/config_exception.h"

namespace services {

// Loads the configuration from where ConfigSettings say.
class TorvikConfig {
public:
    using OnComplete = Callback<std::shared_ptr<const records::Config>>;
    using OnError = Callback<ConfigException>;
    enum class Fallback { Allowed, Never };

    // A local source answers within the call. The copy that ships with the app serves when the network fails, and never
    // for a value that is malformed.
    static void LoadConfig(Object& owner, const OnComplete& onComplete, const OnError& onError, Fallback fallback = Fallback::Allowed);

    static inline bool FallbackUsed = false; // for the record in use

private:
    static constexpr double DefaultTimeoutSeconds = 20;
};
}
