#pragma once
#include <QJsonObject>
#include <optional>

namespace backend {

class Database;

// The server's own secrets: random, made at its first start over a data folder.
struct Keys {
    static constexpr const char* Project = "quorvia-local";

    explicit Keys(Database& database);

    QString api; // the "key" of the cloud services' addresses
    QString videoToken;
    QString signsIdTokens;
    QString signsProviderTokens;
};

QString RandomText(int bytes); // safe in addresses and in names of files
QString Digest(const QByteArray& bytes);
bool SameSecret(const QString& one, const QString& other); // its time does not tell where they differ

// Argon2id. These take long on purpose: call them outside transactions.
QString HashPassword(const QString& password, bool cheap);
bool PasswordMatches(const QString& hash, const QString& password);

// JSON Web Tokens, signed with HMAC-SHA-256. Whether they have expired is the caller's question.
QString SignToken(const QJsonObject& claims, const QString& key);
std::optional<QJsonObject> SignedClaims(const QString& token, const QString& key);

}
