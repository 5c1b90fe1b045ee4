#include "accounts/auth/internal/auth_controller_android.h"
#include "accounts/auth/internal/auth_processor_email_password.h"
#include "accounts/auth/internal/auth_processor_facebook.h"
#include "accounts/auth/internal/auth_processor_google_sign_in.h"
#include "accounts/auth/internal/auth_processor_guest.h"

namespace accounts {

void AuthControllerAndroid::PostConstruct() {
    Processors->Serve(AuthMethod::Guest, Make<AuthProcessorGuest>());
    Processors->Serve(AuthMethod::GoogleSignIn, Make<AuthProcessorGoogleSignIn>());
    Processors->Serve(AuthMethod::Facebook, Make<AuthProcessorFacebook>());
    Processors->Serve(AuthMethod::EmailPassword, Make<AuthProcessorEmailPassword>());
}

bool AuthControllerAndroid::CheckMethodAvailable(const AuthMethodBase& method) const {
    const auto& features = ConfigController->Config().Features;
    if (&method == &AuthMethod::Facebook && !features.FacebookSignInAvailable) return false;
    if (&method == &AuthMethod::Guest && !features.GuestModeEnabled) return false;
    return Processors->Serves(&method);
}

QString AuthControllerAndroid::TryGetUserFacebookId() const {
    return Providers->Current(ProviderId::Facebook).value_or(ProviderLogin()).userId;
}
}
