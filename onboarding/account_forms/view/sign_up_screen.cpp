/*
 * Creates an account from email and password. A submit is validated, shown as loading and sent to
 * the auth controller; a failure returns as an event, which puts the form back to normal and picks
 * the message.
 */
#include "onboarding/account_forms/view/sign_up_screen.h"

namespace onboarding {

void SignUpScreenView::OnViewEnable() {
    BindSubmit(*buttonSignUp, OnSignUp);
    BindTorvikEvent(buttonSignIn->OnClick, OnSignIn);
    PasswordFormView::OnViewEnable();
}

void SignUpScreenMediator::OnViewEnable() {
    EventMap->Map(accounts::AuthEvent::SignUpFail, this, &SignUpScreenMediator::OnSignUpFail);
    EventMap->Map(*View, SignUpScreenView::OnSignUp, this, &SignUpScreenMediator::OnSignUp);
    MapLink(SignUpScreenView::OnSignIn, ui::Screens::SignIn, ui::Transition::LeftToRight);
    EmailFormMediator::OnViewEnable();
}

void SignUpScreenMediator::OnSignUp() {
    if (!ValidateEmailAndPassword(true)) return;
    // Comes before the request: if SignUp failed at once, OnSignUpFail would reset the form first
    // and the loading state would then stay.
    View->SetLoadingState(records::AuthMethodType::EmailPassword);
    AuthController->SignUp(AuthMethod::EmailPassword, View->GetEmail(), View->Password());
}

void SignUpScreenMediator::OnSignUpFail(AuthError reason) {
    View->SetNormalState();
    accounts::isRefusal(reason) ? ShowCredentialsRefusal(reason) : ShowFailure();
}
}
