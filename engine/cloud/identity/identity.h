#pragma once
#include <stdexcept>
#include "engine/cloud/identity/auth_error.h"
#include "engine/cloud/identity/credential.h"
#include "engine/cloud/identity/identity_user.h"
#include "framework/core/callback.h"

// Its text never holds a token, a password or the key.
struct IdentityException : std::runtime_error {
    explicit IdentityException(const QString& text, AuthError why = AuthError::Failure) : runtime_error(text.toStdString()), reason(why) {}
    AuthError reason;
};

// The cloud's identity service, and the user that it keeps signed in on this device from run to run. Each request
// answers once, in a later frame.
class IIdentity {
public:
    using OnDone = Callback<>;
    using OnFail = Callback<AuthError, std::exception_ptr>;
    virtual ~IIdentity() = default;

    // Null when nobody is signed in; also once the service has said that the session is over.
    virtual const IdentityUser* CurrentUser() const = 0;

    // These make somebody the current user.
    virtual void SignIn(const Credential& credential, const OnDone& onDone, const OnFail& onFail) = 0;
    virtual void SignInAnonymously(const OnDone& onDone, const OnFail& onFail) = 0; // a guest who is there already stays
    virtual void CreateUser(const QString& email, const QString& password, const OnDone& onDone, const OnFail& onFail) = 0;
    virtual void SignOut() = 0; // throws StorageException, and then the user stays

    // These are about the current user: UserNotFound without one, UserMismatch when it is another by the time of the answer.
    virtual void RefreshToken(const Callback<QString>& onToken, const OnFail& onFail) = 0;
    virtual void Reload(const OnDone& onDone, const OnFail& onFail) = 0;
    virtual void Link(const Credential& credential, const OnDone& onDone, const OnFail& onFail) = 0;
    virtual void ReAuthenticate(const Credential& credential, const OnDone& onDone, const OnFail& onFail) = 0;
    virtual void SendEmailVerification(const OnDone& onDone, const OnFail& onFail) = 0;
    virtual void UpdateEmail(const QString& email, const OnDone& onDone, const OnFail& onFail) = 0;
    // An empty value is removed.
    virtual void UpdateProfile(const QString& displayName, const QString& photoUrl, const OnDone& onDone, const OnFail& onFail) = 0;

    // These change nothing on the device.
    virtual void SendPasswordReset(const QString& email, const OnDone& onDone, const OnFail& onFail) = 0;
    virtual void LookUp(const QString& idToken, const Callback<IdentityUser>& onUser, const OnFail& onFail) = 0;
};
