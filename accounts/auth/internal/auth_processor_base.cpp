#include "accounts/auth/internal/auth_processor_base.h"

namespace accounts {

static void refuseOperation(const IIdentity::OnFail& onFail) { onFail(AuthError::OperationNotAllowed, nullptr); }

void AuthProcessorBase::LogInSilently(const OnUser&, const OnFail& onFail) { refuseOperation(onFail); }

void AuthProcessorBase::Login(const Credential& typed, const OnUser& onUser, const OnFail& onFail) {
    RetrieveCredential(typed, {this, [=, this](const Credential& credential) { SignInWithCredentials(credential, onUser, onFail); }},
                       onFail);
}

void AuthProcessorBase::RetrieveCredential(const Credential&, const Callback<Credential>&, const OnFail& onFail) {
    refuseOperation(onFail);
}

void AuthProcessorBase::SignUp(const Credential&, const OnUser&, const OnFail& onFail) { refuseOperation(onFail); }

void AuthProcessorBase::ReAuthenticate(const Credential&, const OnDone&, const OnFail& onFail) { refuseOperation(onFail); }

void AuthProcessorBase::ResetCredentials(const QString&, const OnDone&, const OnFail& onFail) { refuseOperation(onFail); }

void AuthProcessorBase::UpdateEmail(const QString&, const OnDone&, const OnFail& onFail) { refuseOperation(onFail); }

void AuthProcessorBase::LinkCredential(const Credential& credential, const OnUser& onUser, const OnFail& onFail) {
    Identity->Link(credential, {this, [=, this] { ReloadUser(onUser, onFail); }}, onFail);
}

void AuthProcessorBase::RefreshAccessToken(const OnUser& onUser, const OnFail& onFail) {
    Identity->RefreshToken({this, [=, this](const QString& token) { onUser(AuthUser(*Identity->CurrentUser(), token)); }}, onFail);
}

void AuthProcessorBase::UpdateUserProfile(const AuthUser& user, const OnDone& onDone, const OnFail& onFail) {
    Identity->UpdateProfile(user.DisplayName, user.PhotoUrl, onDone, onFail);
}

void AuthProcessorBase::SendVerificationMessage(const OnDone& onDone, const OnFail& onFail) {
    Identity->SendEmailVerification(onDone, onFail);
}

void AuthProcessorBase::CheckUserVerified(const AuthUser& user, const Callback<bool>& onAnswer, const OnFail& onFail) {
    Identity->LookUp(user.AccessToken, {this, [onAnswer](const IdentityUser& found) { onAnswer(found.EmailVerified); }}, onFail);
}

void AuthProcessorBase::SignInWithCredentials(const Credential& credential, const OnUser& onUser, const OnFail& onFail) {
    Log.Debug("Signing in with a credential of {0}...", credential.providerId);
    Identity->SignIn(credential, ThenRefresh(onUser, onFail), onFail);
}

void AuthProcessorBase::ReloadUser(const OnUser& onUser, const OnFail& onFail) { Identity->Reload(ThenRefresh(onUser, onFail), onFail); }

AuthProcessorBase::OnDone AuthProcessorBase::ThenRefresh(const OnUser& onUser, const OnFail& onFail) {
    return {this, [=, this] { RefreshAccessToken(onUser, onFail); }};
}
}
