#include "engine/cloud/cloud.h"
#include <QStringList>
#include <optional>
#include <stdexcept>

namespace {
std::optional<CloudSettings> connectedCloud;
std::function<CloudSettings()> startLocalServer;

std::optional<CloudSettings> cloudOfEnvironment() {
    QStringList missing;
    bool anySet = false;
    auto optional = [](const char* name) {
        auto value = qEnvironmentVariable(name).trimmed();
        while (value.endsWith(u'/')) value.chop(1);
        return value;
    };
    auto needed = [&](const char* name) {
        auto value = optional(name);
        if (value.isEmpty()) missing << name;
        anySet |= !value.isEmpty();
        return value;
    };
    CloudSettings settings{
        .identityUrl = needed("QUORVIA_IDENTITY_URL"),
        .tokenUrl = needed("QUORVIA_TOKEN_URL"),
        .documentsUrl = needed("QUORVIA_DOCUMENTS_URL"),
        .configurationUrl = needed("QUORVIA_CONFIGURATION_URL"),
        .project = needed("QUORVIA_PROJECT"),
        .key = needed("QUORVIA_KEY"),
        .serverUrl = optional("QUORVIA_SERVER_URL"),
        .providersUrl = optional("QUORVIA_PROVIDERS_URL"),
        .videoUrl = optional("QUORVIA_VIDEO_URL"),
        .storageUrl = optional("QUORVIA_STORAGE_URL"),
    };
    if (!anySet) return {};
    if (!missing.isEmpty()) throw std::runtime_error("Cloud settings are missing: " + missing.join(", ").toStdString());
    return settings;
}
}

const CloudSettings& Cloud::Settings() {
    static const CloudSettings none;
    return connectedCloud ? *connectedCloud : none;
}

bool Cloud::IsConnected() { return connectedCloud.has_value(); }

void Cloud::SetLocalServer(std::function<CloudSettings()> start) { startLocalServer = std::move(start); }

void Cloud::Connect() {
    if (!connectedCloud) connectedCloud = cloudOfEnvironment();
    if (connectedCloud) return;
    if (!startLocalServer) throw std::runtime_error("No cloud is set, and there is no local server");
    connectedCloud = startLocalServer();
}

void Cloud::Use(const CloudSettings& settings) { connectedCloud = settings; }

void Cloud::Reset() {
    connectedCloud.reset();
    startLocalServer = nullptr;
}
