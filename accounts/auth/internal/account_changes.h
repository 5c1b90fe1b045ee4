#pragma once
#include "accounts/auth/internal/auth_flow.h"
#include "services/validation/validation_controller.h"

namespace accounts {

// Changes to an account's password, address and profile, and the proof of identity that some of them need.
class AccountChanges final : public AuthFlow {
public:
    void ReAuthenticate(const AuthMethodBase& method, const Credential& typed);
    void ResetCredentials(const AuthMethodBase& method, const QString& email);
    void UpdateEmail(const AuthMethodBase& method, const QString& newEmail);
    void UpdateProfile();
    void RefreshProfile();
    bool TryChangeProfileName(const QString& name, bool save, services::ValidationFailReason& failReason);
    bool TryChangeProfileAvatarUrl(const QString& uri, bool save, services::ValidationFailReason& failReason);
    void RestoreProfileName(const QString& name) { SignedInUser().UpdateDisplayName(name); }

private:
    Inject<services::IValidationController> ValidationController{this};
    Inject<IIdentity> Identity{this};

    struct Answers {
        OnDone onDone;
        OnFail onFail;
    };
    // Tells of an operation's start, and gives the two callbacks that tell of its end.
    Answers Begin(const char* name, Event<> start, Event<> success, Event<AuthError, std::exception_ptr> fail, Event<> complete);
    AuthUser& SignedInUser();
};
}
