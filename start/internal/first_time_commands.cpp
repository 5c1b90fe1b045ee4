/*
 * Decides how the first-time experience goes on after a broken onboarding flow and at the log-in.
 * The first command either returns, which lets its binding continue, or breaks it. The second
 * shows a screen at once, or holds its binding while a guest log-in runs through mapped events.
 */
#include "start/internal/first_time_commands.h"

namespace start {

void HandleOnboardingFlowBrokeCommand::Execute() {
    if (AppOnboardingController->RuntimeState() == onboarding::AppOnboardingState::Skipped)
        return Log.Debug("Execute: App Onboarding was skipped");
    // Any other reason is only logged, and the binding goes on; Break is kept for the step back
    // out of the quiz.
    if (QuizController->LastCancelReason() != onboarding::QuizCancelReason::BackFromFirstStep)
        return Log.Warn("Execute: Not clear what this command should handle!");
    Log.Debug("Execute: user returned from the Quiz's first step.");
    Break();
}

void HandlePostOnboardingLoginCommand::Execute() {
    if (!SignsUpAsGuest()) return ScreensController->Show(ui::Screens::Login, ui::Transition::RightToLeft);
    const RunHandle run = Retain();
    // Unmapping comes first, so no later event can reach these handlers once the run is released.
    const auto end = [this, run] {
        EventMap->UnmapAll();
        run.Release();
    };
    const auto offerLogin = [this, end](const auto&, const accounts::AuthMethodBase*) {
        // With the history cleared, the log-in screen has no way back to the loading screen.
        ScreensController->ClearHistory();
        ScreensController->Show(ui::Screens::Login, ui::Transition::RightToLeft);
        end();
    };
    EventMap->Map(accounts::AuthEvent::LogInSuccess, this, end);
    EventMap->Map(accounts::AuthEvent::LogInFail, this, offerLogin);
    EventMap->Map(accounts::AuthEvent::LogInError, this, offerLogin);
    // Only then is the screen in the history, where a failure must find it: no way leads back to it.
    EventMap->Map(ui::ScreenEvent::Shown, this, [this](const ui::ScreenBase* screen) {
        if (screen == &ui::Screens::Loading) AuthController->LogIn(accounts::AuthMethod::Guest);
    });
    EventMap->Map(ui::ScreenEvent::ShowFailed, this,
                  [offerLogin](const ui::ScreenBase*, const std::exception_ptr& error) { offerLogin(error, nullptr); });
    // Shown last, when the handlers are in place: the log-in starts from Shown, and a failed show
    // must find its handler too.
    ScreensController->Show(ui::Screens::Loading, ui::Transition::RightToLeft);
}

// Only who has just come through the onboarding, and did not ask for the log-in screen there.
bool HandlePostOnboardingLoginCommand::SignsUpAsGuest() const {
    using enum onboarding::AppOnboardingFinishContext;
    const auto ending = AppOnboardingController->FinishContext();
    const auto& features = ConfigController->Config().Features;
    // A device that has used guest mode before gets the log-in screen, even with both features on.
    return (ending == Finished || ending == Skipped) && features.GuestModeEnabled && features.AutoSignUpAsGuest &&
           !AuthController->CheckGuestModeWasUsedOnThisDevice();
}
}
