/*
 * Handles anonymous accounts: an existing user just gets a fresh access token, and a login creates
 * a session without a credential.
 */
#include "accounts/auth/internal/auth_processor_guest.h"

namespace accounts {

void AuthProcessorGuest::LogInSilently(const OnUser& onUser, const OnFail& onFail) {
    Log.Debug("Logging in silently...");
    if (Identity->CurrentUser()) return RefreshAccessToken(onUser, onFail);
    Log.Debug("No current user");
    onFail(AuthError::UserNotFound, nullptr);
}

void AuthProcessorGuest::Login(const Credential&, const OnUser& onUser, const OnFail& onFail) {
    Log.Debug("Logging in anonymously...");
    auto failed = [=, this](AuthError, const std::exception_ptr& error) {
        Log.Error("Failed: {0}", error);
        // Whatever the service's reason, the caller gets Failure; the details are in the error
        // alone.
        onFail(AuthError::Failure, error);
    };
    Identity->SignInAnonymously(ThenRefresh(onUser, onFail), {this, failed});
}
}
