#include "engine/cloud/documents/http_documents.h"
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>
#include "engine/cloud/cloud.h"
#include "engine/web/web.h"

namespace {
QString documentsRoot() { return "projects/" + Cloud::Settings().project + "/databases/(default)/documents"; }

QString nameOf(const IDocuments::Address& document) { return documentsRoot() + u'/' + document.collection + u'/' + document.id; }

WebRequest documentRequest(const QByteArray& method, const IDocuments::Address& document, const QString& path) {
    constexpr double timeoutSeconds = 20;
    return {.url = Cloud::Settings().documentsUrl + "/v1/" + QString::fromLatin1(QUrl::toPercentEncoding(path, "/():")),
            .method = method,
            .headers = {{"Authorization", "Bearer " + document.idToken.toUtf8()}, {"Content-Type", "application/json"}},
            .timeout = timeoutSeconds,
            .line = nameOf(document)};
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
    const QJsonValue error = QJsonDocument::fromJson(response.body)["error"];
    const QString text = (response.error + u' ' + error["message"].toString()).trimmed();
    if (!error.isObject()) return {Unavailable, text}; // a proxy's refusal says nothing of the document
    static const QStringList changed{"FAILED_PRECONDITION", "ALREADY_EXISTS", "NOT_FOUND", "ABORTED"};
    if (changed.contains(error["status"].toString())) return {Changed, text};
    if (response.status == 401) return {Unauthenticated, text};
    return {response.status == 400 || response.status == 403 ? Refused : Unavailable, text};
}
}

void HttpDocuments::Read(const Address& document, const OnRead& onRead, const OnFail& onFail) {
    auto answered = [onRead, onFail](const WebResponse& response) {
        if (holdsDocument(response))
            return onRead({textFieldsOf(response), QJsonDocument::fromJson(response.body)["updateTime"].toString()});
        saysNoDocument(response) ? onRead({}) : onFail(documentFailure(response));
    };
    Web::Send(documentRequest("GET", document, nameOf(document)), {this, answered});
}

void HttpDocuments::Write(const Address& document, const DocumentFields& fields, const QString& version, const OnWritten& onWritten,
                          const OnFail& onFail) {
    QJsonObject values;
    for (const auto& [name, text] : fields) values[name] = QJsonObject{{"stringValue", text}};
    const QJsonObject write{{"update", QJsonObject{{"name", nameOf(document)}, {"fields", values}}},
                            {"updateMask", QJsonObject{{"fieldPaths", QJsonArray::fromStringList(values.keys())}}},
                            {"currentDocument", version.isEmpty() ? QJsonObject{{"exists", false}} : QJsonObject{{"updateTime", version}}}};
    WebRequest request = documentRequest("POST", document, documentsRoot() + ":commit");
    request.body = QJsonDocument(QJsonObject{{"writes", QJsonArray{write}}}).toJson(QJsonDocument::Compact);
    auto answered = [onWritten, onFail](const WebResponse& response) {
        const QJsonValue written = QJsonDocument::fromJson(response.body)["writeResults"][0]["updateTime"];
        response.IsSuccess() && written.isString() ? onWritten(written.toString()) : onFail(documentFailure(response));
    };
    Web::Send(request, {this, answered});
}

void HttpDocuments::Delete(const Address& document, const OnDone& onDone, const OnFail& onFail) {
    auto answered = [onDone, onFail](const WebResponse& response) {
        const bool isDone = response.IsSuccess() && QJsonDocument::fromJson(response.body).isObject();
        isDone ? onDone() : onFail(documentFailure(response));
    };
    Web::Send(documentRequest("DELETE", document, nameOf(document)), {this, answered});
}
