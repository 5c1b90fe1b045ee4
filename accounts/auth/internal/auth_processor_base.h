#pragma once
#include "accounts/auth/auth_user.h"
#include "engine/cloud/identity/identity.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

namespace accounts {

// Carries out account operations for one sign-in method. Each answers through one of its two callbacks, perhaps before
// it returns. A processor keeps no state, so one serves all operations of its method.
//
// What a method cannot do fails with OperationNotAllowed; this class alone stands for a method that is not served.
class AuthProcessorBase : public Object {
public:
    using OnDone = IIdentity::OnDone;
    using OnFail = IIdentity::OnFail;
    using OnUser = Callback<AuthUser>;

    // `typed` is the address and password, for the method that takes them.
    virtual void LogInSilently(const OnUser& onUser, const OnFail& onFail);
    virtual void Login(const Credential& typed, const OnUser& onUser, const OnFail& onFail);
    virtual void RetrieveCredential(const Credential& typed, const Callback<Credential>& onCredential, const OnFail& onFail);
    virtual void SignUp(const Credential& typed, const OnUser& onUser, const OnFail& onFail);
    virtual void ReAuthenticate(const Credential& typed, const OnDone& onDone, const OnFail& onFail);
    virtual void ResetCredentials(const QString& email, const OnDone& onDone, const OnFail& onFail);
    virtual void UpdateEmail(const QString& newEmail, const OnDone& onDone, const OnFail& onFail);
    virtual void LogOut() { Identity->SignOut(); } // throws when it fails
    virtual void ResetLinkingCredentials() {}

    // The same for every method.
    void LinkCredential(const Credential& credential, const OnUser& onUser, const OnFail& onFail);
    void RefreshAccessToken(const OnUser& onUser, const OnFail& onFail);
    void UpdateUserProfile(const AuthUser& user, const OnDone& onDone, const OnFail& onFail);
    void SendVerificationMessage(const OnDone& onDone, const OnFail& onFail);
    void CheckUserVerified(const AuthUser& user, const Callback<bool>& onAnswer, const OnFail& onFail);

protected:
    Logger Log{this, LogLevel::Warning};
    Inject<IIdentity> Identity{this};

    // These end with a refresh, so the user comes with a new token.
    void ResumeSession(const OnUser& onUser, const OnFail& onFail); // the one of an earlier run
    void SignInWithCredentials(const Credential& credential, const OnUser& onUser, const OnFail& onFail);
    void ReloadUser(const OnUser& onUser, const OnFail& onFail);
    OnDone ThenRefresh(const OnUser& onUser, const OnFail& onFail);
};
}
