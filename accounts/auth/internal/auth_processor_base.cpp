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

// A link that the service has taken is a success: also when its reply is lost, or the reload after it fails.
void AuthProcessorBase::LinkCredential(const Credential& credential, const OnUser& onUser, const OnFail& onFail) {
    auto holdsCredential = [=, this] {
        const IdentityUser* user = Identity->CurrentUser();
        return user && user->ProviderIds.contains(credential.providerId) &&
               (!credential.IsPassword() || user->Email.compare(credential.email, Qt::CaseInsensitive) == 0);
    };
    const OnFail settle{this, [=, this, heldBefore = holdsCredential()](AuthError reason, const std::exception_ptr& error) {
                            if (heldBefore || !holdsCredential()) return onFail(reason, error);
                            onUser(AuthUser(*Identity->CurrentUser(), {}));
                        }};
    // Without that look nobody knows whose the credential is. As another account's, it would cost a guest all progress.
    auto lookAgain = [=, this](AuthError reason, const std::exception_ptr& error) {
        Identity->Reload({this, [=] { settle(reason, error); }}, onFail);
    };
    Identity->Link(credential, {this, [=, this] { ReloadUser(onUser, settle); }}, {this, lookAgain});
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

void AuthProcessorBase::ResumeSession(const OnUser& onUser, const OnFail& onFail) {
    const IdentityUser* user = Identity->CurrentUser();
    if (!user) return onFail(AuthError::UserNotFound, nullptr);
    if (user->EmailVerified)
        RefreshAccessToken(onUser, onFail);
    else
        ReloadUser(onUser, onFail); // the link may have been followed meanwhile
}

void AuthProcessorBase::ReloadUser(const OnUser& onUser, const OnFail& onFail) { Identity->Reload(ThenRefresh(onUser, onFail), onFail); }

AuthProcessorBase::OnDone AuthProcessorBase::ThenRefresh(const OnUser& onUser, const OnFail& onFail) {
    return {this, [=, this] { RefreshAccessToken(onUser, onFail); }};
}
}
