#pragma once
#include "records/record.h"

namespace services {

// Where the configuration comes from, as the build has written it.
struct ConfigSettings {
    static constexpr auto FileName = "vantrel-config-settings";
    static constexpr auto RemoteSource = "remote"; // any other means the resource "config"

    QString Source;
    bool FallbackEnabled = false;
    int FallbackTimeout = 0; // milliseconds

    // Without the resource: the remote source, no fallback. Throws when it cannot be read.
    static ConfigSettings Get();
    void Members(records::Fields& f);
};
}
