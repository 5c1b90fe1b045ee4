#pragma once
#include "accounts/auth/auth_event.h"
#include "accounts/auth/auth_user.h"
#include "framework/core/callback.h"

namespace services {
enum class ValidationFailReason;
}

namespace accounts {

enum class AuthType { Unknown = 0, Silent = 1, Active = 2 }; // how the session was obtained

// The session: who is signed in, and everything that can be done with an account. Calls return at once and answer
// through AuthEvent, some before they return: listen first.
class IAuthController {
public:
    virtual ~IAuthController() = default;

    // Both null while signed out. Do not keep the user: a log-out ends it.
    virtual const AuthMethodBase* Method() const = 0;
    virtual const AuthUser* User() const = 0;
    virtual AuthType Type() const = 0;
    QString UserId() const { return User() ? User()->UserId : QString(); } // empty while signed out
    bool IsAuthenticated() const { return User() && Method(); }
    virtual bool CheckMethodAvailable(const AuthMethodBase& method) const = 0;
    virtual bool CheckGuestModeWasUsedOnThisDevice() const = 0;
    virtual QString TryGetUserFacebookId() const = 0; // empty unless logged in at Facebook

    virtual void LogInSilently() = 0; // throws while one runs
    virtual void LogIn(const AuthMethod& method) = 0;
    virtual void LogIn(const AuthMethodWithPassword& method, const QString& email, const QString& password) = 0;
    virtual void SignUp(const AuthMethod& method) = 0;
    virtual void SignUp(const AuthMethodWithPassword& method, const QString& email, const QString& password) = 0;
    // Who saves at LogOutStart still gets a token. A stale one is refreshed for that, and the session ends after it, or after a few
    // seconds. What is not saved by then stays in the user's journal.
    virtual void LogOut() = 0;

    // Adds a method to the signed-in account, which keeps its id.
    virtual void LogInAndLink(const AuthMethod& method) = 0;
    virtual void LogInAndLink(const AuthMethodWithPassword& method, const QString& email, const QString& password) = 0;
    virtual void ResetLinkingCredentials() = 0;
    // Whether the credential belongs to another account already.
    static bool CheckIsDoubleLinkingError(AuthError error) {
        return error == AuthError::AccountExistsWithDifferentCredentials || error == AuthError::EmailAlreadyInUse ||
               error == AuthError::CredentialAlreadyInUse;
    }

    // Inside the call when the token is fresh, or empty because nobody is signed in. Otherwise after a refresh, which all
    // who wait share; when that fails, with the old token.
    virtual void GetAccessToken(const Callback<QString>& onComplete) = 0;
    virtual void RefreshAccessToken(bool reloadUser, bool forceRefresh) = 0;

    virtual bool CheckVerificationAvailable() = 0;
    virtual bool CheckVerificationMessageSendingAvailable(qint64& availableInSeconds) = 0;
    virtual void SendVerificationMessage() = 0;
    virtual void RefreshUserVerifiedStatus() = 0;

    virtual void ReAuthenticate(const AuthMethodWithPassword& method, const QString& email, const QString& password) = 0;
    virtual void ResetCredentials(const AuthMethod& method) = 0;
    virtual void ResetCredentials(const AuthMethodWithPassword& method, const QString& email) = 0;
    virtual void UpdateEmail(const AuthMethodWithPassword& method, const QString& newEmail) = 0;
    virtual void UpdateProfile() = 0;
    virtual void RefreshProfile() = 0; // ends in ProfileChanged if another device has changed the name or the picture
    // These change the user at once and, with `save`, update the profile. An empty address removes the picture.
    virtual bool TryChangeProfileName(const QString& name, bool save, services::ValidationFailReason& failReason) = 0;
    virtual bool TryChangeProfileAvatarUrl(const QString& uri, bool save, services::ValidationFailReason& failReason) = 0;
    // Takes back a change that could not be saved, whatever the rule for names thinks of the old one.
    virtual void RestoreProfileName(const QString& name) = 0;
};
}
