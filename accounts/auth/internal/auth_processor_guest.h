/*
 * Declares the processor for anonymous accounts, which replaces Login whole because no credential
 * is needed.
 */
#pragma once
#include "accounts/auth/internal/auth_processor_base.h"

namespace accounts {

class AuthProcessorGuest final : public AuthProcessorBase {
    void LogInSilently(const OnUser& onUser, const OnFail& onFail) override;
    void Login(const Credential& typed, const OnUser& onUser, const OnFail& onFail) override;
};
}
