#pragma once
#include <QStringList>
#include <optional>

namespace backend {

class Database;

struct Account {
    QString id;
    QString email; // in lower case; a guest has none
    bool emailVerified = false;
    QString passwordHash;
    QString displayName;
    QString photoUrl;
    qint64 createdAt = 0;
    qint64 lastLoginAt = 0;
    int generation = 0;     // counts changes of address and password: each ends the sessions begun before it
    int wrongPasswords = 0; // in a row
    qint64 lastWrongAt = 0;
};

// The stored accounts of the identity service.
class Accounts {
public:
    explicit Accounts(Database& database) : database(database) {}

    QStringList Ids(); // oldest first
    std::optional<Account> Find(const QString& id);
    std::optional<Account> FindByEmail(const QString& email);
    std::optional<Account> FindByProvider(const QString& provider, const QString& subject);
    void Save(const Account& account);
    void Delete(const QString& id); // with its document, its user, its attempts and its mails

    QStringList Providers(const Account& account); // "google.com", "facebook.com", "password"
    void Link(const Account& account, const QString& provider, const QString& subject);

private:
    Database& database;
};

}
