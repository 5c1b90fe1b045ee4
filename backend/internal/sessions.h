#pragma once
#include "backend/internal/accounts.h"
#include "backend/internal/http.h"

namespace backend {

struct Keys;
class Switchboard;

// What an ID token of this server says.
struct IdToken {
    QString accountId;
    int generation;
    qint64 signedInAt;
    bool expired;
};

// Gives out and checks the tokens of those who are signed in: ID tokens, good for an hour, and refresh tokens, stored as hashes.
class Sessions {
public:
    Sessions(Database& database, const Keys& keys, const Switchboard& switchboard) :
        database(database), keys(keys), switchboard(switchboard) {}

    QJsonObject Begin(const Account& account, qint64 signedInAt); // "idToken", "refreshToken", "expiresIn"
    QJsonObject Refresh(const QJsonObject& request);
    std::optional<IdToken> Read(const QString& token) const;

    // The account that the request's bearer token names, or a refusal with 401. An account that was deleted may still delete:
    // the app repeats all its deletions when the reply to the last one is lost.
    QString Caller(const Request& request);

private:
    QString Sign(const Account& account, qint64 signedInAt) const;

    Database& database;
    const Keys& keys;
    const Switchboard& switchboard;
    Accounts accounts{database};
};

}
