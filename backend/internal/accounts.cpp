/*
 * Stores accounts and their provider links in the database. The lookups by address and by provider
 * just find the id and leave the rest to Find(), so one place turns a row into an Account. Save()
 * writes the whole account, whether it is new or not.
 */
#include "backend/internal/accounts.h"
#include "backend/internal/database.h"

namespace backend {
namespace {

QStringList FirstColumn(const QList<Database::Row>& rows) {
    QStringList texts;
    for (const Database::Row& row : rows) texts.append(row[0].toString());
    return texts;
}

}

QStringList Accounts::Ids() { return FirstColumn(database.Run("SELECT id FROM accounts ORDER BY rowid")); }

std::optional<Account> Accounts::Find(const QString& id) {
    const auto rows = database.Run(R"(
        SELECT email, email_verified, password_hash, display_name, photo_url, created_at, last_login_at, generation,
               wrong_passwords, last_wrong_at
        FROM accounts WHERE id = ?)",
                                   {id});
    if (rows.isEmpty()) return std::nullopt;
    // The columns are read by position, so this list and the SELECT must change together: row[0]
    // is the email, the first one named there.
    const Database::Row& row = rows.first();
    return Account{
        .id = id,
        .email = row[0].toString(),
        .emailVerified = row[1].toBool(),
        .passwordHash = row[2].toString(),
        .displayName = row[3].toString(),
        .photoUrl = row[4].toString(),
        .createdAt = row[5].toLongLong(),
        .lastLoginAt = row[6].toLongLong(),
        .generation = row[7].toInt(),
        .wrongPasswords = row[8].toInt(),
        .lastWrongAt = row[9].toLongLong(),
    };
}

std::optional<Account> Accounts::FindByEmail(const QString& email) {
    // An id that no account has makes Find() answer nullopt, so an unknown address needs no check
    // here.
    return Find(database.Value("SELECT id FROM accounts WHERE email = ?", {email}).toString());
}

std::optional<Account> Accounts::FindByProvider(const QString& provider, const QString& subject) {
    return Find(database.Value("SELECT account FROM provider_links WHERE provider = ? AND subject = ?", {provider, subject}).toString());
}

void Accounts::Save(const Account& account) {
    // An update leaves created_at alone, and keeps the row, where REPLACE would insert a new one
    // and could change the order of Ids(). NULLIF stores a guest's missing address as NULL, which
    // equals nothing in SQL, so a search for an empty address finds no guest.
    static constexpr Database::Sql Upsert = R"(
        INSERT INTO accounts VALUES (?1, NULLIF(?2, ''), ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11)
        ON CONFLICT (id) DO UPDATE SET email = NULLIF(?2, ''), email_verified = ?3, password_hash = ?4, display_name = ?5,
            photo_url = ?6, last_login_at = ?8, generation = ?9, wrong_passwords = ?10, last_wrong_at = ?11)";
    database.Run(Upsert, {account.id, account.email, account.emailVerified, account.passwordHash, account.displayName, account.photoUrl,
                          account.createdAt, account.lastLoginAt, account.generation, account.wrongPasswords, account.lastWrongAt});
}

void Accounts::Delete(const QString& id) { database.Run("DELETE FROM accounts WHERE id = ?", {id}); }

QStringList Accounts::Providers(const Account& account) {
    QStringList providers = FirstColumn(database.Run("SELECT provider FROM provider_links WHERE account = ? ORDER BY rowid", {account.id}));
    // A password has no row among the links: the stored hash shows it, and it comes last.
    if (!account.passwordHash.isEmpty()) providers.append("password");
    return providers;
}

void Accounts::Link(const Account& account, const QString& provider, const QString& subject) {
    database.Run("INSERT INTO provider_links VALUES (?, ?, ?)", {account.id, provider, subject});
}

}
