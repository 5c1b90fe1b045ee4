/*
 * Turns what a local server says of itself into the settings the cloud client takes, field by
 * field.
 */
#pragma once
#include "backend/local_server.h"
#include "engine/cloud/cloud.h"

namespace start {

/* A template, so that backend::LoadedServer fits as well as other servers with such Settings(). */
template <class Server> CloudSettings cloudSettingsOf(const Server& server) {
    const backend::ClientSettings local = server.Settings();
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
