#include "start/internal/first_time_commands.h"

namespace start {

void HandleOnboardingFlowBrokeCommand::Execute() {
    if (AppOnboardingController->RuntimeState() == onboarding::AppOnboardingState::Skipped)
        return Log.Debug("Execute: App Onboarding was skipped");
    if (QuizController->LastCancelReason() != onboarding::QuizCancelReason::BackFromFirstStep)
        return Log.Warn("Execute: Not clear what this command should handle!");
    Log.Debug("Execute: user returned from the Quiz's first step.");
    Break();
}

void HandlePostOnboardingLoginCommand::Execute() {
    if (!SignsUpAsGuest()) return ScreensController->Show(ui::Screens::Login, ui::Transition::RightToLeft);
    ScreensController->Show(ui::Screens::Loading, ui::Transition::RightToLeft);
    AuthController->LogIn(accounts::AuthMethod::Guest);
}

// Only who has just come through the onboarding, and did not ask for the log-in screen there.
bool HandlePostOnboardingLoginCommand::SignsUpAsGuest() const {
    using enum onboarding::AppOnboardingFinishContext;
    const auto ending = AppOnboardingController->FinishContext();
    const auto& features = ConfigController->Config().Features;
    return (ending == Finished || ending == Skipped) && features.GuestModeEnabled && features.AutoSignUpAsGuest &&
           !AuthController->CheckGuestModeWasUsedOnThisDevice();
}
}
