#pragma once
#include "backend/internal/outbox.h"
#include "backend/internal/providers.h"
#include "backend/internal/sessions.h"

namespace backend {

// The identity service: accounts, the ways to sign in to them, and the changes to them.
class Identity {
public:
    Identity(Database& database, const Switchboard& switchboard, Sessions& sessions, const Providers& providers, Outbox& outbox,
             bool cheapPasswordHash);

    QJsonObject Operate(const QString& operation, const QJsonObject& request);

    // Uses the link of a mail: it verifies the address, and that of a reset also sets the password.
    void Redeem(const QString& code, const QString& newPassword);

private:
    QJsonObject SignUp(const QJsonObject& request);
    QJsonObject SignInWithPassword(const QJsonObject& request);
    QJsonObject SignInWithIdp(const QJsonObject& request);
    QJsonObject Lookup(const QJsonObject& request);
    QJsonObject Update(const QJsonObject& request);
    QJsonObject SendOobCode(const QJsonObject& request);
    QJsonObject Delete(const QJsonObject& request);
    QJsonObject Token(const QJsonObject& request) { return sessions.Refresh(request); }

    Account NewAccount() const;
    Account Reader(const QJsonObject& request); // whose "idToken" it is
    Account Owner(const QJsonObject& request);  // the same for a change, which a session that has ended may not make
    Account CheckPassword(const QString& email, const QString& password);
    QString NewPasswordHash(const QString& password) const;
    void ChangeEmail(Account& account, const QString& email);
    void Link(Account& account, const ProviderUser& user);
    QJsonObject SignIn(Account account);
    QJsonObject Describe(const Account& account);

    Database& database;
    const Switchboard& switchboard;
    Sessions& sessions;
    const Providers& providers;
    Outbox& outbox;
    Accounts accounts{database};
    const bool cheapPasswordHash;
};

}
