/*
 * Offers the ways in and decides where Back leads. The view turns button clicks into events, and
 * the mediator maps those to guest sign-in or to the two form screens, then configures the view
 * from what is possible now.
 */
#include "onboarding/account_forms/view/login_screen.h"
#include "services/app_event.h"

namespace onboarding {

void LoginScreenView::Configure(bool guestAvailable, bool backAvailable, bool isNewcomer) {
    buttonSignInGuest->SetActive(guestAvailable);
    buttonBack->SetActive(backAvailable);
    Rect().SetProperty("newcomer", isNewcomer);
}

void LoginScreenView::OnViewEnable() {
    BindRequestButton(records::AuthMethodType::Guest, *buttonSignInGuest, OnSignInGuest);
    BindTorvikEvent(buttonSignIn->OnClick, OnSignIn);
    BindTorvikEvent(buttonSignUp->OnClick, OnSignUp);
    AccountFormView::OnViewEnable();
}

void LoginScreenMediator::OnViewEnable() {
    MapMethod(LoginScreenView::OnSignInGuest, AuthMethod::Guest);
    MapLink(LoginScreenView::OnSignIn, ui::Screens::SignIn, ui::Transition::RightToLeft);
    MapLink(LoginScreenView::OnSignUp, ui::Screens::SignUp, ui::Transition::RightToLeft);
    // With no previous screen, Back still works after a skip in this run, because it can reopen
    // the onboarding. GoBack relies on this stored answer, so button and action agree.
    backAvailable = ScreensController->CheckHasPreviousScreen() || Onboarding(AppOnboardingState::Skipped);
    View->Configure(AuthController->CheckMethodAvailable(AuthMethod::Guest), backAvailable, Onboarding(AppOnboardingState::Complete));
    AccountFormMediator::OnViewEnable();
}

void LoginScreenMediator::GoBack() {
    if (!backAvailable) return;
    // A skip takes precedence over the screen history.
    if (Onboarding(AppOnboardingState::Skipped))
        EventMap->Dispatch(services::AppEvent::OnboardingStart, AppOnboardingScreenMode::DefaultReturn);
    else
        ScreensController->ShowPrevious();
}
}
