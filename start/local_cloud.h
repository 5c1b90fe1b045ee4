#pragma once
#include "backend/local_server.h"
#include "engine/cloud/cloud.h"

namespace start {

inline CloudSettings cloudSettingsOf(const backend::LocalServer& server) {
    const auto local = server.Settings();
    return {
        .identityUrl = local.identityUrl,
        .tokenUrl = local.tokenUrl,
        .documentsUrl = local.documentsUrl,
        .configurationUrl = local.configurationUrl,
        .project = local.project,
        .key = local.key,
        .serverUrl = local.serverUrl,
        .providersUrl = local.providersUrl,
        .videoUrl = local.videoUrl,
    };
}
}
