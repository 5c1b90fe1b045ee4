/*
 * Leads from the notice about the reset mail to the log-in screen, through a log-out if someone is
 * still authenticated.
 */
#include "onboarding/account_forms/view/forgot_password_complete_screen.h"

namespace onboarding {

void ForgotPasswordCompleteScreenMediator::OnViewEnable() {
    EventMap->Map(*View, ForgotPasswordCompleteScreenView::OnSignIn, this, &ForgotPasswordCompleteScreenMediator::OnSignIn);
}

void ForgotPasswordCompleteScreenMediator::OnSignIn() {
    if (AuthController->IsAuthenticated()) return AuthController->LogOut(); // which ends on the log-in screen too
    // Cleared before Show, so that going back does not return to the finished reset.
    ScreensController->ClearHistory();
    ScreensController->Show(ui::Screens::Login, ui::Transition::LeftToRight);
}
}
