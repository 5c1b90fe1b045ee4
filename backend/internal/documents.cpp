#include "backend/internal/documents.h"
#include <QRegularExpression>
#include "backend/internal/database.h"
#include "backend/internal/secrets.h"
#include "backend/internal/switchboard.h"

namespace backend {
namespace {

constexpr int LargestDocument = 1 << 20;

QString DocumentName(const QString& accountId) {
    return QString("projects/%1/databases/(default)/documents/users/%2").arg(Keys::Project, accountId);
}

// A plain name, or any name between backquotes. Paths into a field are not served.
QString MaskedField(const QString& path) {
    static const QRegularExpression Field(R"(\A(?|([A-Za-z_]\w*)|`([^`]+)`)\z)");
    const QRegularExpressionMatch match = Field.match(path);
    if (!match.hasMatch()) throw Refusal{400, "Invalid field path: " + path};
    return match.captured(1);
}

}

QJsonObject Documents::Answer(const QString& accountId, const Request& request) {
    // Never 404 for a wrong address: the app would take it for a new user.
    if (request.path != "/documents/v1/" + DocumentName(accountId)) throw Refusal{403, "Missing or insufficient permissions."};
    if (request.method == "GET") return Get(accountId);
    if (request.method == "PATCH") return Patch(accountId, request);
    if (request.method != "DELETE") throw Refusal{400, "A document takes GET, PATCH and DELETE"};
    database.Run("DELETE FROM documents WHERE account = ?", {accountId});
    return {};
}

QJsonObject Documents::Fields(const QString& accountId) {
    return ParseObject(database.Value("SELECT fields FROM documents WHERE account = ?", {accountId}).toByteArray());
}

QJsonObject Documents::Get(const QString& accountId) {
    const auto rows = database.Run("SELECT fields, created_at, updated_at FROM documents WHERE account = ?", {accountId});
    if (rows.isEmpty()) throw Refusal{404, QString("Document \"%1\" not found.").arg(DocumentName(accountId))};
    const Database::Row& row = rows.first();
    return {
        {"name", DocumentName(accountId)},
        {"fields", ParseObject(row[0].toByteArray())},
        {"createTime", IsoTime(row[1].toLongLong())},
        {"updateTime", IsoTime(row[2].toLongLong())},
    };
}

QJsonObject Documents::Patch(const QString& accountId, const Request& request) {
    const QJsonValue sent = request.Json().value("fields");
    if (!sent.isObject() && !sent.isUndefined()) throw Refusal{400, "\"fields\" must be an object"};
    for (const QJsonValue value : sent.toObject()) {
        if (value.toObject().size() != 1) throw Refusal{400, "A field must hold one typed value, such as \"stringValue\""};
    }
    const QStringList mask = request.query.All("updateMask.fieldPaths");
    QJsonObject fields = mask.isEmpty() ? sent.toObject() : Fields(accountId);
    for (const QString& path : mask) {
        const QString name = MaskedField(path);
        fields.insert(name, sent[name]); // an undefined value removes
    }
    const QByteArray text = CompactJson(fields);
    if (text.size() > LargestDocument) throw Refusal{400, "The document is larger than 1 MiB"};
    database.Run("INSERT INTO documents VALUES (?1, ?2, ?3, ?3) ON CONFLICT DO UPDATE SET fields = ?2, updated_at = ?3",
                 {accountId, text, switchboard.Now()});
    return Get(accountId);
}

}
