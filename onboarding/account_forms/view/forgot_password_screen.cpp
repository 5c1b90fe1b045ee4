/*
 * Checks the typed address, puts the form into loading and asks for a reset mail. Only failures
 * are handled here, and they decide whether the form becomes usable again.
 */
#include "onboarding/account_forms/view/forgot_password_screen.h"

namespace onboarding {

void ForgotPasswordScreenView::OnViewEnable() {
    // Must precede the base call, which resets the registered buttons to normal, this one
    // included.
    BindSubmit(*buttonRecoverPassword, OnRecoverPassword);
    BindTorvikEvent(buttonSignUp->OnClick, OnSignUp);
    EmailFormView::OnViewEnable();
}

void ForgotPasswordScreenMediator::OnViewEnable() {
    EventMap->Map(accounts::AuthEvent::ResetCredentialsFail, this, &ForgotPasswordScreenMediator::OnResetFail);
    EventMap->Map(*View, ForgotPasswordScreenView::OnRecoverPassword, this, &ForgotPasswordScreenMediator::OnRecoverPassword);
    MapLink(ForgotPasswordScreenView::OnSignUp, ui::Screens::SignUp, ui::Transition::RightToLeft);
    EmailFormMediator::OnViewEnable();
}

void ForgotPasswordScreenMediator::OnRecoverPassword() {
    if (!ValidateEmail()) return;
    // Set before the request, so that a failure reported during the call can still end the
    // loading.
    View->SetLoadingState(records::AuthMethodType::EmailPassword);
    AuthController->ResetCredentials(AuthMethod::EmailPassword, View->GetEmail());
}

// With an unknown address the form leaves as after a success, spinner and all.
void ForgotPasswordScreenMediator::OnResetFail(AuthError reason, const std::exception_ptr&) {
    if (reason != AuthError::UserNotFound) View->SetNormalState();
}
}
