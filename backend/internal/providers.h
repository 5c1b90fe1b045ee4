#pragma once
#include "backend/internal/http.h"

namespace backend {

struct Keys;
class Switchboard;

// Somebody as a sign-in provider knows them.
struct ProviderUser {
    QString provider;
    QString subject;
    QString email;
    bool emailVerified;
    QString name;
    QString picture;
};

// Plays Google and Facebook: it vouches for whomever the app's provider panel names.
class Providers {
public:
    Providers(const Keys& keys, const Switchboard& switchboard) : keys(keys), switchboard(switchboard) {}

    QJsonObject IssueToken(const QString& provider, const QJsonObject& request) const;
    ProviderUser Verify(const Form& credential) const; // refuses what it has not signed

private:
    const Keys& keys;
    const Switchboard& switchboard;
};

// The address as accounts hold it; refuses what is none.
QString NormalEmail(const QString& text);

}
