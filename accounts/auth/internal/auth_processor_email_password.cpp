#include "accounts/auth/internal/auth_processor_email_password.h"

namespace accounts {

void AuthProcessorEmailPassword::LogInSilently(const OnUser& onUser, const OnFail& onFail) {
    const IdentityUser* user = Identity->CurrentUser();
    if (!user || user->Email.trimmed().isEmpty()) return onFail(AuthError::MissingEmail, nullptr);
    Log.Debug("LogInSilently: {0}", user->UserId);
    if (user->EmailVerified)
        RefreshAccessToken(onUser, onFail);
    else
        ReloadUser(onUser, onFail); // the link may have been followed meanwhile
}

void AuthProcessorEmailPassword::RetrieveCredential(const Credential& typed, const Callback<Credential>& onCredential, const OnFail&) {
    onCredential(typed);
}

void AuthProcessorEmailPassword::SignUp(const Credential& typed, const OnUser& onUser, const OnFail& onFail) {
    Identity->CreateUser(typed.email, typed.password, ThenRefresh(onUser, onFail), onFail);
}

void AuthProcessorEmailPassword::ReAuthenticate(const Credential& typed, const OnDone& onDone, const OnFail& onFail) {
    Identity->ReAuthenticate(typed, onDone, onFail);
}

void AuthProcessorEmailPassword::ResetCredentials(const QString& email, const OnDone& onDone, const OnFail& onFail) {
    Identity->SendPasswordReset(email, onDone, onFail);
}

void AuthProcessorEmailPassword::UpdateEmail(const QString& newEmail, const OnDone& onDone, const OnFail& onFail) {
    Identity->UpdateEmail(newEmail, onDone, onFail);
}
}
