/*
 * Signs in from a queue of auth methods. LogInSilently is the one public entry that this class
 * adds; the private methods share toTry.
 */
#pragma once
#include <deque>
#include "accounts/auth/internal/auth_flow.h"
#include "services/config/config_controller.h"

namespace accounts {

// Brings back the session of an earlier run.
class SilentSignIn final : public AuthFlow {
public:
    void LogInSilently();

private:
    Inject<IIdentity> Identity{this};
    Inject<services::IConfigController> ConfigController{this};

    void ChooseMethods();
    const AuthMethodBase* KnownMethod();
    const AuthMethodBase* TryGetAuthMethod(const QString& providerId);
    void TryNextAutoAuthMethod();
    void OnAutoAuthFail(AuthError reason, const std::exception_ptr& error);
    // Resets the optional itself, so an empty queue still differs from no sign-in at all.
    void DisposeAuthAuthProcessors() { toTry.reset(); }

    std::optional<std::deque<const AuthMethodBase*>> toTry; // there while a sign-in runs
};
}
