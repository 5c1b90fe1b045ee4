/*
 * Reads the build's configuration settings from a JSON resource, with Members tying each field to
 * its key.
 */
#include "services/config/config_settings.h"
#include "engine/files/storage.h"

namespace services {

ConfigSettings ConfigSettings::Get() {
    auto text = Storage::ReadResource(FileName);
    // Only an absent resource gives the remote source; one that is there but has no "source", such
    // as {}, does not.
    return text ? records::fromJsonText<ConfigSettings>(*text) : ConfigSettings{.Source = RemoteSource};
}

void ConfigSettings::Members(records::Fields& f) {
    f("source", Source);
    f("fallback_enabled", FallbackEnabled);
    f("fallback_timeout", FallbackTimeout);
}
}
