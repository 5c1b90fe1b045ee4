#include "backend/internal/documents.h"
#include <QJsonArray>
#include "backend/internal/database.h"
#include "backend/internal/secrets.h"
#include "backend/internal/switchboard.h"

namespace backend {
namespace {

constexpr int LargestDocument = 1 << 20;

const QString Root = QString("projects/%1/databases/(default)/documents").arg(Keys::Project);

QString DocumentName(const QString& accountId) { return Root + "/users/" + accountId; }

}

QJsonObject Documents::Answer(const QString& accountId, const Request& request) {
    if (request.method == "POST" && request.path == "/documents/v1/" + Root + ":commit")
        return Commit(accountId, request.Json()["writes"][0]);
    // Never 404 for a wrong address: the app would take it for a new user.
    if (request.path != "/documents/v1/" + DocumentName(accountId)) throw Refusal{403, "Missing or insufficient permissions."};
    if (request.method == "GET") return Get(accountId);
    if (request.method != "DELETE") throw Refusal{400, "A document takes GET and DELETE"};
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

// One write. Its field paths are plain names.
QJsonObject Documents::Commit(const QString& accountId, const QJsonValue& write) {
    if (write["update"]["name"] != DocumentName(accountId)) throw Refusal{403, "Missing or insufficient permissions."};
    const qint64 updatedAt = database.Value("SELECT updated_at FROM documents WHERE account = ?", {accountId}).toLongLong();
    const QJsonValue wanted = write["currentDocument"];
    const bool isAsWanted = wanted["exists"].isBool() ? wanted["exists"] == (updatedAt != 0)
                                                      : wanted.isUndefined() || wanted["updateTime"] == IsoTime(updatedAt);
    if (!isAsWanted) throw Refusal{409, "The document has changed"};

    QJsonObject fields = Fields(accountId);
    for (const QJsonValue path : write["updateMask"]["fieldPaths"].toArray()) {
        const QJsonValue value = write["update"]["fields"][path.toString()];
        if (!value.isUndefined() && value.toObject().size() != 1)
            throw Refusal{400, "A field must hold one typed value, such as \"stringValue\""};
        fields.insert(path.toString(), value); // an undefined value removes
    }
    const QByteArray text = CompactJson(fields);
    if (text.size() > LargestDocument) throw Refusal{400, "The document is larger than 1 MiB"};
    const qint64 now = std::max(switchboard.Now(), updatedAt + 1); // it names the version
    database.Run("INSERT INTO documents VALUES (?1, ?2, ?3, ?3) ON CONFLICT DO UPDATE SET fields = ?2, updated_at = ?3",
                 {accountId, text, now});
    return {{"writeResults", QJsonArray{QJsonObject{{"updateTime", IsoTime(now)}}}}, {"commitTime", IsoTime(now)}};
}

}
