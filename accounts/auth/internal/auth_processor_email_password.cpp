/*
 * Signs in with an email address and a password, and settles requests whose reply was lost.
 * Sign-up, re-authentication and address change wrap the caller's failure callback in one that
 * first finds out whether the service has already done the work. Sign-up does that by signing in,
 * the other two by reloading the user and comparing its address.
 */
#include "accounts/auth/internal/auth_processor_email_password.h"

namespace accounts {

void AuthProcessorEmailPassword::LogInSilently(const OnUser& onUser, const OnFail& onFail) {
    const IdentityUser* user = Identity->CurrentUser();
    // A user whose address is empty or only spaces is refused like no user at all. The error is
    // null here, so a handler must go by the reason.
    if (!user || user->Email.trimmed().isEmpty()) return onFail(AuthError::MissingEmail, nullptr);
    Log.Debug("LogInSilently: {0}", user->UserId);
    ResumeSession(onUser, onFail);
}

void AuthProcessorEmailPassword::RetrieveCredential(const Credential& typed, const Callback<Credential>& onCredential, const OnFail&) {
    onCredential(typed);
}

void AuthProcessorEmailPassword::SignUp(const Credential& typed, const OnUser& onUser, const OnFail& onFail) {
    // After a lost reply the account is there already, with this very password.
    auto refused = [=, this](AuthError reason, const std::exception_ptr& error) {
        if (reason != AuthError::EmailAlreadyInUse) return onFail(reason, error);
        auto notTheirs = [=](AuthError why, const std::exception_ptr& problem) {
            // After EmailAlreadyInUse, a WrongPassword from the sign-in still reports
            // EmailAlreadyInUse. A NetworkRequestFailed leaves open whose account it is, so that
            // one is passed on instead.
            why == AuthError::NetworkRequestFailed ? onFail(why, problem) : onFail(reason, error);
        };
        SignInWithCredentials(typed, onUser, {this, notTheirs});
    };
    Identity->CreateUser(typed.email, typed.password, ThenRefresh(onUser, onFail), {this, refused});
}

void AuthProcessorEmailPassword::ReAuthenticate(const Credential& typed, const OnDone& onDone, const OnFail& onFail) {
    // The address may have changed already, when the reply to that was lost.
    auto refused = [=, this](AuthError reason, const std::exception_ptr& error) {
        auto tryPresentAddress = [=, this] {
            const QString present = Identity->CurrentUser()->Email;
            // If the address is still the typed one, the refusal stands. Otherwise the same
            // password is tried with the present address, once.
            if (present.compare(typed.email, Qt::CaseInsensitive) == 0) return onFail(reason, error);
            Identity->ReAuthenticate(Credential::OfEmail(present, typed.password), onDone, onFail);
        };
        // Just these two reasons can come from an outdated address, so others skip the reload.
        if (reason != AuthError::WrongPassword && reason != AuthError::UserNotFound) return onFail(reason, error);
        Identity->Reload({this, tryPresentAddress}, {this, [=](AuthError, const std::exception_ptr&) { onFail(reason, error); }});
    };
    Identity->ReAuthenticate(typed, onDone, {this, refused});
}

void AuthProcessorEmailPassword::ResetCredentials(const QString& email, const OnDone& onDone, const OnFail& onFail) {
    Identity->SendPasswordReset(email, onDone, onFail);
}

// A connection that breaks repeats the request by itself, and the service refuses what it has already done.
void AuthProcessorEmailPassword::UpdateEmail(const QString& newEmail, const OnDone& onDone, const OnFail& onFail) {
    auto failed = [=, this](AuthError reason, const std::exception_ptr& error) {
        auto settle = [=, this] {
            // The reloaded address decides: if it is the new one already, the refusal becomes a
            // success.
            const bool isDone = Identity->CurrentUser()->Email.compare(newEmail, Qt::CaseInsensitive) == 0;
            isDone ? onDone() : onFail(reason, error);
        };
        Identity->Reload({this, settle}, {this, [=](AuthError, const std::exception_ptr&) { onFail(reason, error); }});
    };
    Identity->UpdateEmail(newEmail, onDone, {this, failed});
}
}
