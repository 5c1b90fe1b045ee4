#include "backend/internal/providers.h"
#include <QRegularExpression>
#include "backend/internal/secrets.h"
#include "backend/internal/switchboard.h"

namespace backend {
namespace {

struct ProviderManners {
    const char* id;
    const char* tokenField;
    qint64 tokenSeconds;
    bool verifiesAddresses; // and has no user without one
};

constexpr ProviderManners KnownProviders[] = {
    {"google.com", "id_token", 3600, true},
    {"facebook.com", "access_token", 60 * 24 * 3600, false},
};

const ProviderManners& MannersOf(const QString& provider) {
    for (const ProviderManners& manners : KnownProviders) {
        if (provider == manners.id) return manners;
    }
    throw Refusal{400, "INVALID_IDP_RESPONSE : The provider is unknown"};
}

}

QJsonObject Providers::IssueToken(const QString& provider, const QJsonObject& request) const {
    const ProviderManners& manners = MannersOf(provider);
    const QString name = request["name"].toString();
    QString email = request["email"].toString();
    if (manners.verifiesAddresses || !email.isEmpty() || name.isEmpty()) email = NormalEmail(email);
    const QString subject = Digest((provider + ' ' + (email.isEmpty() ? "named " + name : email)).toUtf8()).left(20);
    const qint64 now = switchboard.Now() / 1000;
    const QJsonObject claims{
        {"iss", provider}, {"sub", subject},
        {"email", email},  {"email_verified", manners.verifiesAddresses},
        {"name", name},    {"picture", request["picture"].toString()},
        {"iat", now},      {"exp", now + manners.tokenSeconds},
    };
    return {
        {"token", SignToken(claims, keys.signsProviderTokens)},
        {"userId", subject},
        {"expiresIn", QString::number(manners.tokenSeconds)},
    };
}

ProviderUser Providers::Verify(const Form& credential) const {
    const QString provider = credential["providerId"];
    const QJsonObject claims = SignedClaims(credential[MannersOf(provider).tokenField], keys.signsProviderTokens).value_or(QJsonObject());
    if (claims["iss"] != provider || claims["exp"].toInteger() * 1000 <= switchboard.Now()) throw Refusal{400, "INVALID_IDP_RESPONSE"};
    return {
        .provider = provider,
        .subject = claims["sub"].toString(),
        .email = claims["email"].toString(),
        .emailVerified = claims["email_verified"].toBool(),
        .name = claims["name"].toString(),
        .picture = claims["picture"].toString(),
    };
}

QString NormalEmail(const QString& text) {
    static const QRegularExpression Address(R"(\A[^@\s]+@[^@\s.]+(\.[^@\s.]+)+\z)");
    if (text.isEmpty()) throw Refusal{400, "MISSING_EMAIL"};
    if (text.size() > 254 || !Address.match(text).hasMatch()) throw Refusal{400, "INVALID_EMAIL"};
    return text.toLower();
}

}
