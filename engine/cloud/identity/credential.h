#pragma once
#include <QString>

// What the identity service calls the ways to sign in.
namespace ProviderId {
inline constexpr char Apple[] = "apple.com", Facebook[] = "facebook.com", Google[] = "google.com", Password[] = "password";
}

// Proof of who somebody is. Never logged.
struct Credential {
    static Credential OfEmail(const QString& email, const QString& password) {
        return {.providerId = ProviderId::Password, .email = email, .password = password};
    }
    static Credential OfGoogle(const QString& idToken) { return {.providerId = ProviderId::Google, .idToken = idToken}; }
    static Credential OfFacebook(const QString& accessToken) { return {.providerId = ProviderId::Facebook, .accessToken = accessToken}; }

    bool IsPassword() const { return providerId == ProviderId::Password; }

    QString providerId;
    QString email, password;
    QString idToken, accessToken;
};
