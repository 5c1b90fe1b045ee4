#pragma once
#include "accounts/auth/internal/access_tokens.h"
#include "accounts/auth/internal/account_changes.h"
#include "accounts/auth/internal/active_sign_in.h"
#include "accounts/auth/internal/email_verification.h"
#include "accounts/auth/internal/silent_sign_in.h"

namespace accounts {

// Hands each call to the side of the session that it belongs to.
class AuthControllerBase : public Object, public IAuthController {
    Inject<AuthSession> Session{this};
    Inject<SilentSignIn> Silent{this};
    Inject<ActiveSignIn> Active{this};
    Inject<AccessTokens> Tokens{this};
    Inject<EmailVerification> Verification{this};
    Inject<AccountChanges> Changes{this};

    const AuthMethodBase* Method() const override { return Session->Method(); }
    const AuthUser* User() const override { return Session->User(); }
    AuthType Type() const override { return Session->Type(); }
    bool CheckGuestModeWasUsedOnThisDevice() const override { return AuthSession::CheckGuestModeWasUsedOnThisDevice(); }

    void LogInSilently() override { Silent->LogInSilently(); }
    void LogIn(const AuthMethod& method) override { Active->LogIn(method, {}); }
    void LogIn(const AuthMethodWithPassword& method, const QString& email, const QString& password) override {
        Active->LogIn(method, Credential::OfEmail(email, password));
    }
    void SignUp(const AuthMethod& method) override { Active->SignUp(method, {}); }
    void SignUp(const AuthMethodWithPassword& method, const QString& email, const QString& password) override {
        Active->SignUp(method, Credential::OfEmail(email, password));
    }
    void LogOut() override { Active->LogOut(); }

    void LogInAndLink(const AuthMethod& method) override { Active->LogInAndLink(method, {}); }
    void LogInAndLink(const AuthMethodWithPassword& method, const QString& email, const QString& password) override {
        Active->LogInAndLink(method, Credential::OfEmail(email, password));
    }
    void ResetLinkingCredentials() override { Active->ResetLinkingCredentials(); }

    void GetAccessToken(const Callback<QString>& onComplete) override { Tokens->GetAccessToken(onComplete); }
    void RefreshAccessToken(bool /*reloadUser*/, bool forceRefresh) override { Tokens->RefreshAccessToken(forceRefresh); }

    bool CheckVerificationAvailable() override { return Verification->CheckVerificationAvailable(); }
    bool CheckVerificationMessageSendingAvailable(qint64& availableInSeconds) override {
        return Verification->CheckVerificationMessageSendingAvailable(availableInSeconds);
    }
    void SendVerificationMessage() override { Verification->SendVerificationMessage(); }
    void RefreshUserVerifiedStatus() override { Verification->RefreshUserVerifiedStatus(); }

    void ReAuthenticate(const AuthMethodWithPassword& method, const QString& email, const QString& password) override {
        Changes->ReAuthenticate(method, Credential::OfEmail(email, password));
    }
    void ResetCredentials(const AuthMethod& method) override { Changes->ResetCredentials(method, {}); }
    void ResetCredentials(const AuthMethodWithPassword& method, const QString& email) override { Changes->ResetCredentials(method, email); }
    void UpdateEmail(const AuthMethodWithPassword& method, const QString& newEmail) override { Changes->UpdateEmail(method, newEmail); }
    void UpdateProfile() override { Changes->UpdateProfile(); }
    void RefreshProfile() override { Changes->RefreshProfile(); }
    void RestoreProfileName(const QString& name) override { Changes->RestoreProfileName(name); }

    bool TryChangeProfileName(const QString& name, bool save, services::ValidationFailReason& failReason) override {
        return Changes->TryChangeProfileName(name, save, failReason);
    }
    bool TryChangeProfileAvatarUrl(const QString& uri, bool save, services::ValidationFailReason& failReason) override {
        return Changes->TryChangeProfileAvatarUrl(uri, save, failReason);
    }
};
}
