#include "backend/internal/http.h"
#include <QDateTime>
#include <QJsonDocument>

namespace backend {

Form::Form(QString encoded) : fields(encoded.replace('+', "%20")) {}

QString Form::operator[](const QString& name) const { return fields.queryItemValue(name, QUrl::FullyDecoded); }

QJsonObject Form::ToJson() const {
    QJsonObject object;
    for (const auto& [name, value] : fields.queryItems(QUrl::FullyDecoded)) object[name] = value;
    return object;
}

QString Request::BearerToken() const {
    const QString scheme = "Bearer ";
    const QString header = headers["authorization"];
    return header.startsWith(scheme, Qt::CaseInsensitive) ? header.mid(scheme.size()) : QString();
}

QJsonObject Request::Json() const {
    const QJsonDocument document = QJsonDocument::fromJson(body);
    if (!document.isObject()) throw Refusal{400, "The body is not a JSON object"};
    return document.object();
}

QJsonObject Request::JsonOrForm() const { return body.trimmed().startsWith('{') ? Json() : Form(body).ToJson(); }

Reply::Reply(const QJsonObject& json, int status) : Reply("application/json; charset=utf-8", CompactJson(json), status) {}

Reply::Reply(QString contentType, QByteArray body, int status) :
    status(status), contentType(std::move(contentType)), body(std::move(body)) {}

QByteArray CompactJson(const QJsonObject& object) { return QJsonDocument(object).toJson(QJsonDocument::Compact); }

QJsonObject ParseObject(const QByteArray& json) { return QJsonDocument::fromJson(json).object(); }

QString IsoTime(qint64 milliseconds) { return QDateTime::fromMSecsSinceEpoch(milliseconds, Qt::UTC).toString(Qt::ISODateWithMs); }

}
