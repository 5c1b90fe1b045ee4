/*
 * Declares the Google processor, which adds to the shared one a provider to get tokens from and a
 * way to turn its answers into credentials.
 */
#pragma once
#include "accounts/auth/internal/auth_processor_base.h"
#include "engine/cloud/identity/sign_in_providers.h"

namespace accounts {

class AuthProcessorGoogleSignIn final : public AuthProcessorBase {
    Inject<ISignInProviders> Providers{this};

    void LogInSilently(const OnUser& onUser, const OnFail& onFail) override;
    void RetrieveCredential(const Credential& typed, const Callback<Credential>& onCredential, const OnFail& onFail) override;
    void LogOut() override;
    /* Ends the Google login alone; unlike LogOut, it leaves the identity session as it is. */
    void ResetLinkingCredentials() override { Providers->SignOut(ProviderId::Google); }
    ISignInProviders::OnAnswer ToCredential(const QString& errorPattern, const Callback<Credential>& onCredential, const OnFail& onFail);
};
}
