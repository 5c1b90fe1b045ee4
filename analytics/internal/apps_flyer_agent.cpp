#include "analytics/internal/apps_flyer_agent.h"
#include <QJsonDocument>
#include <QJsonObject>
#include <QVariant>

namespace analytics {

void AppsFlyerAgent::PostConstruct() {
    LogResponses(Attribution->OnInAppResponse, "OnInAppResponse", "OnInAppResponseError");
    LogResponses(Attribution->OnRequestResponse, "OnRequestResponse", "OnRequestResponseError");
    LogResponses(Attribution->OnDeepLinkReceived, "OnDeepLinkReceivedHandler", "OnDeepLinkReceivedHandler");
}

void AppsFlyerAgent::LogResponses(Signal<IAttribution::Response>& responses, const QString& success, const QString& failure) {
    const auto log = [=, this](const IAttribution::Response& response) {
        if (response.statusCode == 200) return Log.Debug("{0}: {1}", success, response.statusCode);
        Log.Error("{0}: {1} {2}", failure, response.statusCode, response.errorDescription);
    };
    bindings.Add(responses, {this, log});
}

void AppsFlyerAgent::LogData(const QString& kind, const QString& data) const {
    Log.Debug("{0} data received: {1}", kind, data);
    const auto members = QJsonDocument::fromJson(data.toUtf8()).object();
    for (const auto& name : members.keys()) Log.Debug("{0}: {1}", name, members[name].toVariant().toString());
}
}
