/*
 * Fills the record of the signed-in user from an identity user, and merges a newer record into it.
 */
#include "accounts/auth/auth_user.h"
#include <QJsonDocument>
#include <QJsonObject>
#include <cstdlib>
#include "engine/cloud/identity/identity_user.h"
#include "engine/device/clock.h"

namespace accounts {

constexpr qint64 newUserMilliseconds = 20'000;

// An account also counts as new when its creation lies within 20 seconds of the clock, on either
// side: 15,000 ms apart is new, 21,000 is not. The absolute value allows for a clock that runs
// behind the time of creation.
AuthUser::AuthUser(const IdentityUser& user, const QString& accessToken) :
    UserId(user.UserId),
    DisplayName(user.DisplayName),
    Email(user.Email),
    EmailVerified(user.EmailVerified),
    PhotoUrl(user.PhotoUrl),
    IsNewUser(user.IsNew || std::abs(Clock::Now().toMSecsSinceEpoch() - user.CreatedAt) <= newUserMilliseconds) {
    UpdateAccessToken(accessToken);
}

void AuthUser::UpdateAccessToken(const QString& token) {
    AccessToken = token;
    AccessTokenUpdatedTimestamp = Clock::Now().toSecsSinceEpoch();
}

// The token and its time are put back as a pair, so that an old token never gets the date of a
// newer record.
void AuthUser::Update(const AuthUser& other) {
    const AuthUser before = std::exchange(*this, other);
    UserId = before.UserId;
    if (!AccessToken.isEmpty()) return;
    AccessToken = before.AccessToken;
    AccessTokenUpdatedTimestamp = before.AccessTokenUpdatedTimestamp;
}

// Empty, zero and false members are left out, so an entry that is missing from a log stands for
// the default.
QString AuthUser::ToString() const {
    QJsonObject members;
    auto addText = [&](const char* name, const QString& text) {
        if (!text.isEmpty()) members[name] = text;
    };
    addText("UserId", UserId);
    addText("DisplayName", DisplayName);
    addText("Email", Email);
    addText("PhotoUrl", PhotoUrl);
    if (AccessTokenUpdatedTimestamp) members["AccessTokenUpdatedTimestamp"] = AccessTokenUpdatedTimestamp;
    if (EmailVerified) members["EmailVerified"] = true;
    if (IsNewUser) members["IsNewUser"] = true;
    return QString::fromUtf8(QJsonDocument(members).toJson(QJsonDocument::Compact));
}
}
