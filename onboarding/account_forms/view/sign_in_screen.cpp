/*
 * Runs the log-in form and may show a configured popup. A submit goes from the view's event to
 * OnLogIn, which validates and then calls the auth controller; ShowRefusal turns a refused attempt
 * into a message.
 */
#include "onboarding/account_forms/view/sign_in_screen.h"

namespace onboarding {

void SignInScreenView::OnViewEnable() {
    BindSubmit(*buttonLogIn, OnLogIn);
    BindTorvikEvent(buttonForgotPassword->OnClick, OnForgotPassword);
    BindTorvikEvent(buttonSignUp->OnClick, OnSignUp);
    PasswordFormView::OnViewEnable();
}

void SignInScreenMediator::OnViewEnable() {
    EventMap->MapOnce(ui::ScreenEvent::TransitionEnd, this, &SignInScreenMediator::TryShowNotice);
    EventMap->Map(*View, SignInScreenView::OnLogIn, this, &SignInScreenMediator::OnLogIn);
    MapLink(SignInScreenView::OnForgotPassword, ui::Screens::ForgotPassword, ui::Transition::RightToLeft);
    MapLink(SignInScreenView::OnSignUp, ui::Screens::SignUp, ui::Transition::RightToLeft);
    EmailFormMediator::OnViewEnable();
}

void SignInScreenMediator::OnLogIn() {
    if (!ValidateEmailAndPassword(false)) return;
    View->SetLoadingState(records::AuthMethodType::EmailPassword);
    AuthController->LogIn(AuthMethod::EmailPassword, View->GetEmail(), View->Password());
}

void SignInScreenMediator::ShowRefusal(AuthError reason, const accounts::AuthMethodBase& method) {
    // Compares addresses, so the method must be the shared AuthMethod::EmailPassword object
    // itself; a copy would get the general failure message.
    if (&method == &AuthMethod::EmailPassword)
        ShowCredentialsRefusal(reason);
    else
        ShowFailure();
}

void SignInScreenMediator::TryShowNotice() {
    using Mode = records::SignInScreenMessageMode;
    const auto& features = ConfigController->Config().Features;
    if (!features.SignInScreenMessageEnabled || (features.SignInScreenMessageShowOnce && messageShown)) return;
    const Mode mode = features.SignInScreenMessageShowMode;
    const bool skipped = AppOnboardingController->RuntimeState() == AppOnboardingState::Skipped;
    // The second mode needs a skip in this run: Complete or None gives no popup, and neither does
    // a mode other than these two.
    const bool isDue = mode == Mode::ShowEveryTime || (mode == Mode::ShowIfAppOnboardingWasSkippedInThisSession && skipped);
    if (!isDue) return;
    PopupController->Open(ui::Popups::Generic,
                          ui::GenericPopupData::New(features.SignInScreenMessageHeader, features.SignInScreenMessageText));
    // Set only once the popup was opened, so a visit on which it was not due does not use up the
    // single showing.
    messageShown = true;
}
}
