/*
 * Reads the configuration from a resource of the app or fetches it from the remote service, and
 * turns the text into one shared record. Both ways end in parseConfig and report through the
 * caller's callbacks. Failures become a ConfigException first, since the kind of error decides
 * whether TorvikConfig turns to its fallback.
 */
#include "services/config/internal/config_repositories.h"
#include <QJsonObject>
#include <QUrl>
#include "engine/cloud/cloud.h"
#include "engine/device/device.h"
#include "engine/files/storage.h"
#include "engine/format.h"
#include "engine/web/web.h"
#include "engine_layer/logger.h"
#include "services/utils/string_extensions.h"

namespace services {
namespace {
std::shared_ptr<const records::Config> parseConfig(const QString& json) {
    return std::make_shared<records::Config>(records::ConfigNode::FromJson<records::Config>(json));
}

WebRequest configFetchRequest(double timeout) {
    const auto& cloud = Cloud::Settings();
    // Project and key are percent-encoded so that they can't change the shape of the address: a
    // key "a&b" goes out as "a%26b" and stays one parameter. The timeout is in seconds.
    return {
        .url = Format("{0}/v1/projects/{1}/namespaces/firebase:fetch?key={2}", cloud.configurationUrl,
                      QUrl::toPercentEncoding(cloud.project), QUrl::toPercentEncoding(cloud.key)),
        .method = "POST",
        .headers = {{"Content-Type", "application/json"}},
        .body = records::printJson(QJsonObject{{"appId", "quorvia"}, {"appInstanceId", Device::Now().Id()}}).toUtf8(),
        .timeout = timeout,
    };
}

// The configuration's text in the service's answer, plain or packed.
QString GetJson(const WebResponse& answer) {
    constexpr auto field = ConfigRepositoryRemote::ConfigField;
    // Kept apart from other failures, because NetworkError is the one kind that LoadConfig answers
    // with the fallback.
    if (answer.result == WebResult::ConnectionError) throw ConfigException(ConfigError::NetworkError);
    if (!answer.IsSuccess()) throw ConfigException(ConfigError::Unknown, answer.error);
    const QJsonValue reply = records::parseJson(answer.body);
    const QJsonValue entry = reply["entries"][field];
    // Indexing a QJsonValue that is no object gives Undefined, so a reply without "entries" ends
    // here too.
    if (entry.isUndefined())
        throw ConfigException(ConfigError::ConfigFieldNotFound, Format("The key \"{0}\" was not found in the remote configuration", field));
    const auto value = entry.toString();
    // Plain text is known by its outer braces: {"a":1} is returned as it is, and anything else
    // goes through Decompress.
    return value.startsWith(u'{') && value.endsWith(u'}') ? value : StringExtensions::Decompress(value);
}
}

void ConfigRepositoryLocal::Load(const QString& fileName, const TorvikConfig::OnComplete& onComplete,
                                 const TorvikConfig::OnError& onError) {
    const auto text = Storage::ReadResource(fileName);
    if (!text) return onError(ConfigException(ConfigError::ConfigResourceNotFound));
    std::shared_ptr<const records::Config> config;
    // The pattern includes the opening quote, so only strings that begin with media/ are changed:
    // "media/a.png" gets the server in front, "x/media/a.png" stays.
    try {
        // The local server fills in its own address when it answers; a copy of its file has none yet.
        config = parseConfig(QString(*text).replace("\"media/", '"' + Cloud::Settings().serverUrl + "/media/"));
    } catch (const records::RecordException&) { return onError(ConfigException(ConfigError::ParsingError, "JSON: " + *text)); }
    // Outside the try, so that an exception from a listener is not reported as a parsing error.
    onComplete(config);
}

void ConfigRepositoryRemote::Load(Object& owner, double timeout, const TorvikConfig::OnComplete& onComplete,
                                  const TorvikConfig::OnError& onError) {
    // The callbacks are captured by copy, because the answer can come after this call has
    // returned.
    auto onAnswer = [=](const WebResponse& answer) {
        std::shared_ptr<const records::Config> config;
        // A ConfigException passes unchanged and so keeps its error code; other exceptions are
        // logged and converted.
        try {
            config = parseConfig(GetJson(answer));
        } catch (const ConfigException& failure) { return onError(failure); } catch (...) {
            Logger("ConfigRepositoryRemote", LogLevel::Warning).Error(std::current_exception()); // what the caller gets no longer says why
            return onError(ConfigExceptionsUtil::ToConfigException(std::current_exception()));
        }
        onComplete(config);
    };
    Web::Send(configFetchRequest(timeout), {&owner, onAnswer});
}
}
