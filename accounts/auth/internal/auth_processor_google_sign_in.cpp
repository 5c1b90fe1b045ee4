/*
 * Signs in through Google, with or without showing anything to the user. Both ways hand the
 * provider an answer handler built by ToCredential, which turns a success into a credential and
 * any other status into an AuthError with a message. The silent way then signs in with that
 * credential itself, while RetrieveCredential gives it to its caller.
 */
#include "accounts/auth/internal/auth_processor_google_sign_in.h"

namespace accounts {

static AuthError authErrorOfGoogle(ProviderStatus error) {
    switch (error) {
        case ProviderStatus::ApiNotConnected:
            return AuthError::ApiNotConnected;
        // A plain Error is reported as a cancel too, so callers cannot tell the two apart.
        case ProviderStatus::Cancelled:
        case ProviderStatus::Error:
            return AuthError::Cancelled;
        case ProviderStatus::Interrupted:
            return AuthError::Interrupted;
        case ProviderStatus::InvalidAccount:
            return AuthError::InvalidAccount;
        case ProviderStatus::Timeout:
            return AuthError::Timeout;
        case ProviderStatus::DeveloperError:
            return AuthError::DeveloperError;
        case ProviderStatus::InternalError:
            return AuthError::InternalError;
        case ProviderStatus::NetworkError:
            return AuthError::NetworkError;
        // Success has no matching error and ends in the throw below, so callers must deal with it
        // first, as ToCredential does.
        case ProviderStatus::Success:
            break;
    }
    throw std::out_of_range("error");
}

void AuthProcessorGoogleSignIn::LogInSilently(const OnUser& onUser, const OnFail& onFail) {
    Log.Debug("LogInSilently");
    // A current user is resumed without asking Google, whose silent sign-in is needed just when
    // there is none.
    if (Identity->CurrentUser()) return ResumeSession(onUser, onFail);
    auto signIn = [=, this](const Credential& credential) { SignInWithCredentials(credential, onUser, onFail); };
    Providers->SignInSilently(ProviderId::Google, ToCredential("Silent login with Google error. Status: {0}", {this, signIn}, onFail));
}

void AuthProcessorGoogleSignIn::RetrieveCredential(const Credential&, const Callback<Credential>& onCredential, const OnFail& onFail) {
    Log.Debug("RetrieveCredential");
    Providers->SignIn(ProviderId::Google, ToCredential("Login with Google error. Status: {0}", onCredential, onFail));
}

void AuthProcessorGoogleSignIn::LogOut() {
    Providers->SignOut(ProviderId::Google);
    Identity->SignOut();
}

ISignInProviders::OnAnswer AuthProcessorGoogleSignIn::ToCredential(const QString& errorPattern, const Callback<Credential>& onCredential,
                                                                   const OnFail& onFail) {
    auto answered = [=, this](ProviderStatus status) {
        // Success must mean that Current holds a login, for it is read here without a check.
        // LocalSignInProviders keeps to this by storing the login before it answers.
        if (status == ProviderStatus::Success) return onCredential(Credential::OfGoogle(Providers->Current(ProviderId::Google)->token));
        onFail(authErrorOfGoogle(status), std::make_exception_ptr(IdentityException(Format(errorPattern, status))));
    };
    return {this, answered};
}
}
