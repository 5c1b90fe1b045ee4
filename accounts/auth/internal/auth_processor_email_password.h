/*
 * Declares the processor for accounts with an address and a password. The overrides are private,
 * so they are called through AuthProcessorBase. The typed credential is passed on as it is, so
 * RetrieveCredential has no failure to report.
 */
#pragma once
#include "accounts/auth/internal/auth_processor_base.h"

namespace accounts {

class AuthProcessorEmailPassword final : public AuthProcessorBase {
    void LogInSilently(const OnUser& onUser, const OnFail& onFail) override;
    void RetrieveCredential(const Credential& typed, const Callback<Credential>& onCredential, const OnFail& onFail) override;
    void SignUp(const Credential& typed, const OnUser& onUser, const OnFail& onFail) override;
    void ReAuthenticate(const Credential& typed, const OnDone& onDone, const OnFail& onFail) override;
    void ResetCredentials(const QString& email, const OnDone& onDone, const OnFail& onFail) override;
    void UpdateEmail(const QString& newEmail, const OnDone& onDone, const OnFail& onFail) override;
};
}
