#include "backend/internal/outbox.h"
#include "backend/internal/database.h"
#include "backend/internal/http.h"
#include "backend/internal/secrets.h"
#include "backend/internal/switchboard.h"

namespace backend {

void Outbox::Send(Mail::Kind kind, const Account& account) {
    const std::chrono::milliseconds lifetime = std::chrono::hours(kind == Mail::Kind::PasswordReset ? 1 : 72);
    const qint64 now = switchboard.Now();
    database.Run("INSERT INTO mails VALUES (?, ?, ?, ?, ?, ?)",
                 {RandomText(24), account.id, int(kind), account.email, now, now + lifetime.count()});
}

Outbox::OpenLink Outbox::Find(const QString& code) {
    const auto rows = database.Run("SELECT kind, account FROM mails WHERE code = ? AND open_until > ?", {code, switchboard.Now()});
    if (rows.isEmpty()) throw Refusal{404, "This link was used already, or it has expired."};
    return {Mail::Kind(rows[0][0].toInt()), rows[0][1].toString()};
}

void Outbox::CloseLinks(const QString& accountId, Mail::Kind kind) {
    database.Run("UPDATE mails SET open_until = 0 WHERE account = ? AND kind = ?", {accountId, int(kind)});
}

QList<Mail> Outbox::Mails(const QString& baseUrl) {
    QList<Mail> mails;
    for (const auto& row : database.Run("SELECT kind, address, code, sent_at, open_until FROM mails ORDER BY rowid")) {
        mails.append({
            .kind = Mail::Kind(row[0].toInt()),
            .address = row[1].toString(),
            .link = baseUrl + LinksPath + row[2].toString(),
            .sentAt = row[3].toLongLong(),
            .open = row[4].toLongLong() > switchboard.Now(),
        });
    }
    return mails;
}

QJsonObject Outbox::SendSupportRequest(const QString& accountId, const QJsonObject& request) {
    const int type = request["type"].toInt();
    if (type != 1 && type != 2) throw Refusal{400, "\"type\" must be 1 or 2"};
    if (!request["text"].isString()) throw Refusal{400, "\"text\" must be a text"};
    // The same request within a minute is the repeat of one whose reply was lost.
    static constexpr Database::Sql Insert = R"(
        INSERT INTO support_requests SELECT ?1, ?2, ?3, ?4
        WHERE NOT EXISTS (SELECT 1 FROM support_requests
                          WHERE account = ?1 AND type = ?2 AND text = ?3 AND sent_at BETWEEN ?4 - 60000 AND ?4))";
    database.Run(Insert, {accountId, type, request["text"].toString(), switchboard.Now()});
    return {};
}

QList<SupportRequest> Outbox::SupportRequests() {
    QList<SupportRequest> requests;
    for (const auto& row : database.Run("SELECT account, type, text, sent_at FROM support_requests ORDER BY rowid")) {
        requests.append({row[0].toString(), row[1].toInt(), row[2].toString(), row[3].toLongLong()});
    }
    return requests;
}

}
