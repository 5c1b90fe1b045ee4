#include "accounts/auth/internal/account_changes.h"

namespace accounts {

void AccountChanges::ReAuthenticate(const AuthMethodBase& method, const Credential& typed) {
    if (!Session->User()) return Log.Debug("Not authenticated");
    auto [onDone, onFail] = Begin("ReAuthenticate", AuthEvent::ReAuthenticateStart, AuthEvent::ReAuthenticateSuccess,
                                  AuthEvent::ReAuthenticateFail, AuthEvent::ReAuthenticateComplete);
    Processors->Of(&method).ReAuthenticate(typed, onDone, onFail);
}

void AccountChanges::ResetCredentials(const AuthMethodBase& method, const QString& email) {
    auto [onDone, onFail] = Begin("Reset", AuthEvent::ResetCredentialsStart, AuthEvent::ResetCredentialsSuccess,
                                  AuthEvent::ResetCredentialsFail, AuthEvent::ResetCredentialsComplete);
    Processors->Of(&method).ResetCredentials(email, onDone, onFail);
}

void AccountChanges::UpdateEmail(const AuthMethodBase& method, const QString& newEmail) {
    auto [onDone, onFail] = Begin("UpdateEmail", AuthEvent::UpdateEmailStart, AuthEvent::UpdateEmailSuccess, AuthEvent::UpdateEmailFail,
                                  AuthEvent::UpdateEmailComplete);
    Processors->Of(&method).UpdateEmail(newEmail, onDone, onFail);
}

void AccountChanges::UpdateProfile() {
    auto [onDone, onFail] = Begin("UpdateProfile", AuthEvent::UpdateProfileStart, AuthEvent::UpdateProfileSuccess,
                                  AuthEvent::UpdateProfileFail, AuthEvent::UpdateProfileComplete);
    if (!Session->User()) return onFail(AuthError::OperationNotAllowed, nullptr);
    SessionProcessor().UpdateUserProfile(*Session->User(), onDone, onFail);
}

// What this device has changed and not saved yet counts more than the service's answer.
void AccountChanges::RefreshProfile() {
    const auto isAsStored = [this] {
        const IdentityUser* stored = Identity->CurrentUser();
        return Session->User() && stored && stored->DisplayName == Session->User()->DisplayName &&
               stored->PhotoUrl == Session->User()->PhotoUrl;
    };
    if (!isAsStored()) return;
    auto reloaded = [=, this, before = *Session->User()] {
        AuthUser* user = Session->User();
        if (isAsStored() || !user || user->DisplayName != before.DisplayName || user->PhotoUrl != before.PhotoUrl) return;
        user->UpdateDisplayName(Identity->CurrentUser()->DisplayName);
        user->UpdatePhotoUrl(Identity->CurrentUser()->PhotoUrl);
        EventMap->Dispatch(AuthEvent::ProfileChanged);
    };
    auto failed = [this](AuthError reason, const std::exception_ptr&) {
        Log.Debug("OnRefreshProfileFail: {0}", reason);
        if (Session->User() && !Identity->CurrentUser()) GiveUpSession(Session->Method());
    };
    Identity->Reload({this, reloaded}, {this, failed});
}

bool AccountChanges::TryChangeProfileName(const QString& name, bool save, services::ValidationFailReason& failReason) {
    AuthUser& user = SignedInUser();
    failReason = ValidationController->ValidateName(user.DisplayName, name).reason;
    if (failReason != services::ValidationFailReason::None) return false;
    user.UpdateDisplayName(name);
    if (save) UpdateProfile();
    return true;
}

bool AccountChanges::TryChangeProfileAvatarUrl(const QString& uri, bool save, services::ValidationFailReason& failReason) {
    AuthUser& user = SignedInUser();
    failReason = ValidationController->ValidateUri(user.PhotoUrl, uri).reason;
    if (failReason != services::ValidationFailReason::None) return false;
    user.UpdatePhotoUrl(uri);
    if (save) UpdateProfile();
    return true;
}

AccountChanges::Answers AccountChanges::Begin(const char* name, Event<> start, Event<> success, Event<AuthError, std::exception_ptr> fail,
                                              Event<> complete) {
    Log.Debug("{0}", name);
    EventMap->Dispatch(start);
    auto done = [=, this] {
        Log.Debug("On{0}Success", name);
        Finish(complete, success);
    };
    auto failed = [=, this](AuthError reason, const std::exception_ptr& error) {
        Log.Warn("On{0}Fail: {1}", name, reason);
        Finish(complete, fail, reason, error);
    };
    return {{this, done}, {this, failed}};
}

AuthUser& AccountChanges::SignedInUser() {
    if (!Session->User()) throw std::logic_error("Not authenticated");
    return *Session->User();
}
}
