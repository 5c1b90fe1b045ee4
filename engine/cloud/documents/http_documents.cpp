#include "engine/cloud/documents/http_documents.h"
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>
#include "engine/cloud/cloud.h"
#include "engine/web/web.h"

namespace {
QString escapedForUrl(const QString& text) { return QString::fromLatin1(QUrl::toPercentEncoding(text)); }

WebRequest documentRequest(const QByteArray& method, const IDocuments::Address& document) {
    constexpr double timeoutSeconds = 20;
    const CloudSettings& cloud = Cloud::Settings();
    const QString url = cloud.documentsUrl + "/v1/projects/" + escapedForUrl(cloud.project) + "/databases/(default)/documents/" +
                        escapedForUrl(document.collection) + u'/' + escapedForUrl(document.id);
    return {.url = url,
            .method = method,
            .headers = {{"Authorization", "Bearer " + document.idToken.toUtf8()}, {"Content-Type", "application/json"}},
            .timeout = timeoutSeconds,
            .line = url};
}

// A network's own log-in page also comes with status 200.
bool holdsDocument(const WebResponse& response) {
    return response.IsSuccess() && QJsonDocument::fromJson(response.body)["name"].isString();
}

// A 404 from anybody else must not make a user look new.
bool saysNoDocument(const WebResponse& response) {
    return response.status == 404 && QJsonDocument::fromJson(response.body)["error"]["status"] == "NOT_FOUND";
}

DocumentFields textFieldsOf(const WebResponse& response) {
    const QJsonObject stored = QJsonDocument::fromJson(response.body)["fields"].toObject();
    DocumentFields fields;
    for (const QString& name : stored.keys())
        if (const QJsonValue text = stored[name]["stringValue"]; text.isString()) fields[name] = text.toString();
    return fields;
}

DocumentException documentFailure(const WebResponse& response) {
    using enum DocumentException::Reason;
    if (response.IsSuccess()) return {Unavailable, "The answer is not the document database's"};
    const QString text = (response.error + u' ' + QJsonDocument::fromJson(response.body)["error"]["message"].toString()).trimmed();
    if (response.status == 401) return {Unauthenticated, text};
    return {response.status == 400 || response.status == 403 ? Refused : Unavailable, text};
}
}

void HttpDocuments::Read(const Address& document, const OnRead& onRead, const OnFail& onFail) {
    auto answered = [onRead, onFail](const WebResponse& response) {
        if (holdsDocument(response)) return onRead(textFieldsOf(response));
        saysNoDocument(response) ? onRead(std::nullopt) : onFail(documentFailure(response));
    };
    Web::Send(documentRequest("GET", document), {this, answered});
}

void HttpDocuments::Merge(const Address& document, const DocumentFields& fields, const OnDone& onDone, const OnFail& onFail) {
    if (fields.empty()) throw std::invalid_argument("A write that names no field would empty the document");
    QStringList mask;
    QJsonObject values;
    for (const auto& [name, text] : fields) {
        mask << "updateMask.fieldPaths=" + escapedForUrl(name);
        values[name] = QJsonObject{{"stringValue", text}};
    }
    WebRequest request = documentRequest("PATCH", document);
    request.url += u'?' + mask.join(u'&');
    request.body = QJsonDocument(QJsonObject{{"fields", values}}).toJson(QJsonDocument::Compact);
    auto answered = [onDone, onFail](const WebResponse& response) {
        holdsDocument(response) ? onDone() : onFail(documentFailure(response));
    };
    Web::Send(request, {this, answered});
}

void HttpDocuments::Delete(const Address& document, const OnDone& onDone, const OnFail& onFail) {
    auto answered = [onDone, onFail](const WebResponse& response) {
        const bool isDone = response.IsSuccess() && QJsonDocument::fromJson(response.body).isObject();
        isDone ? onDone() : onFail(documentFailure(response));
    };
    Web::Send(documentRequest("DELETE", document), {this, answered});
}
