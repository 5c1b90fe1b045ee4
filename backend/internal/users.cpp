/*
 * Ties an account to a user row and a customer id. Find only looks, FindOrCreate adds a missing
 * row, and LogIn also settles the customer id, which then stays, and stores the other ids sent
 * along.
 */
#include "backend/internal/users.h"
#include <QUuid>
#include "backend/internal/database.h"

namespace backend {

QString Users::IssueCustomerId() {
    const QString id = QUuid::createUuid().toString(QUuid::WithoutBraces);
    database.Run("INSERT INTO customer_ids VALUES (?)", {id});
    return id;
}

QJsonObject Users::LogIn(const QString& accountId, const QJsonObject& request) {
    User user = FindOrCreate(accountId);
    if (user.customerId.isEmpty()) {
        // A sent id is taken only if it was issued here and no user holds it; otherwise a new one
        // is issued.
        static constexpr Database::Sql IsFree =
            "SELECT 1 FROM customer_ids WHERE id = ?1 AND NOT EXISTS (SELECT 1 FROM users WHERE customer_id = ?1)";
        const QString sent = request["cid"].toString();
        user.customerId = database.Value(IsFree, {sent}).isValid() ? sent : IssueCustomerId();
    }
    // An empty or missing aid or fbid becomes NULL and leaves the stored value in place.
    static constexpr Database::Sql Update = R"(
        UPDATE users SET customer_id = ?, attribution_id = IFNULL(NULLIF(?, ''), attribution_id),
            facebook_id = IFNULL(NULLIF(?, ''), facebook_id)
        WHERE id = ?)";
    database.Run(Update, {user.customerId, request["aid"].toString(), request["fbid"].toString(), user.id});
    return {{"id", user.id}, {"cid", user.customerId}};
}

Users::User Users::Find(const QString& accountId) {
    const Database::Row row = database.Run("SELECT id, customer_id FROM users WHERE account = ?", {accountId}).value(0);
    return {row.value(0).toLongLong(), row.value(1).toString()};
}

Users::User Users::FindOrCreate(const QString& accountId) {
    const User known = Find(accountId);
    // Id 0 stands for no row. A user made below has an empty customer id, which LogIn fills.
    if (known.id != 0) return known;
    return {database.Value("INSERT INTO users (account) VALUES (?) RETURNING id", {accountId}).toLongLong()};
}

}
