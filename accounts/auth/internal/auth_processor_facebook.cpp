/*
 * Signs in through Facebook: the provider's own sign-in runs first, and the token of the login it
 * leaves behind becomes the credential for the identity service.
 */
#include "accounts/auth/internal/auth_processor_facebook.h"

namespace accounts {

void AuthProcessorFacebook::LogInSilently(const OnUser& onUser, const OnFail& onFail) {
    Log.Debug("Logging in silently with Facebook...");
    ResumeSession(onUser, onFail);
}

// Only whether somebody is logged in afterwards counts: a failure at Facebook ends like a cancel.
void AuthProcessorFacebook::RetrieveCredential(const Credential&, const Callback<Credential>& onCredential, const OnFail& onFail) {
    Log.Debug("Retrieving Facebook credentials...");
    auto answered = [=, this](ProviderStatus) {
        auto login = Providers->Current(ProviderId::Facebook);
        if (!login) return onFail(AuthError::Cancelled, std::make_exception_ptr(IdentityException("Auth cancelled")));
        Log.Debug("Facebook credentials retrieved. UserId: {0}", login->userId);
        onCredential(Credential::OfFacebook(login->token));
    };
    Providers->SignIn(ProviderId::Facebook, {this, answered});
}

void AuthProcessorFacebook::LogOut() {
    // Two sessions have to end. If the provider's stayed, Current would still give this user's
    // login, and RetrieveCredential takes whatever login it finds.
    Identity->SignOut();
    Providers->SignOut(ProviderId::Facebook);
}
}
