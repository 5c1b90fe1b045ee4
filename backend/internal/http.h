#pragma once
#include <QJsonObject>
#include <QMap>
#include <QUrlQuery>
#include <functional>
#include <optional>

namespace backend {

// Thrown wherever a request cannot be served; it reaches the client in the form of the service that was asked.
struct Refusal {
    int status;
    QString message;
};

// The fields of a query or of a form.
class Form {
public:
    explicit Form(QString encoded = {});
    QString operator[](const QString& name) const;
    bool Has(const QString& name) const { return fields.hasQueryItem(name); }
    QJsonObject ToJson() const;

private:
    QUrlQuery fields;
};

struct Request {
    QString method;
    QString path; // decoded
    Form query;
    QMap<QString, QString> headers; // names in lower case
    QByteArray body;

    // The server's address as this client knows it, which in an emulator is not 127.0.0.1.
    QString BaseUrl() const { return "http://" + headers["host"]; }
    QString BearerToken() const;
    QJsonObject Json() const; // refuses a body that is no JSON object
    QJsonObject JsonOrForm() const;
};

struct Reply {
    struct FileSpan {
        QString path;
        qint64 offset;
        qint64 length;
        std::optional<qint64> secondHalf; // of a film: where in this file that begins
        std::function<bool()> isHeld;     // while it says so, nothing from there on is sent
    };

    Reply(const QJsonObject& json, int status = 200);
    Reply(QString contentType, QByteArray body, int status = 200);

    int status;
    QString contentType;
    QByteArray body;
    std::optional<FileSpan> file; // sent in place of the body
    QMap<QString, QString> headers;
};

QByteArray CompactJson(const QJsonObject& object);
QJsonObject ParseObject(const QByteArray& json); // empty when it is none
QString IsoTime(qint64 milliseconds);

}
