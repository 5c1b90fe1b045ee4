#pragma once
#include "framework/core/event.h"
#include "records/config/config.h"
#include "services/config/config_exception.h"

namespace services {

struct ConfigEvent {
    inline static constexpr Event<> LoadSuccess{type<ConfigEvent>, "LoadSuccess"};
    inline static constexpr Event<ConfigException> LoadFail{type<ConfigEvent>, "LoadFail"};
};

class IConfigController {
public:
    virtual ~IConfigController() = default;
    virtual bool IsLoading() const = 0;
    virtual bool IsLoaded() const = 0; // a record is held, also while another is fetched
    // Throws before the first load. A record that a later load replaces stays where it is as long as the context lives.
    virtual const records::Config& Config() const = 0;
    virtual bool IsFallbackConfig() const = 0;
    // Fetches anew, and ends in one ConfigEvent: perhaps before it returns.
    virtual void Load() = 0;
};
}
