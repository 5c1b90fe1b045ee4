#pragma once
#include <QString>

struct IdentityUser;

namespace accounts {

// Who is signed in. A text that the account does not have is empty.
struct AuthUser {
    AuthUser() = default;
    AuthUser(const IdentityUser& user, const QString& accessToken);
    void UpdateAccessToken(const QString& token);
    void Update(const AuthUser& other); // all but the id, and the token if the other has none
    void UpdateDisplayName(const QString& name) { DisplayName = name; }
    void UpdatePhotoUrl(const QString& url) { PhotoUrl = url; }
    QString ToString() const; // for logs: never with the token

    QString UserId;
    QString AccessToken;
    qint64 AccessTokenUpdatedTimestamp = 0; // Unix seconds
    QString DisplayName;
    QString Email;
    bool EmailVerified = false;
    QString PhotoUrl;
    bool IsNewUser = false; // the account was made just before this sign-in
};
}
