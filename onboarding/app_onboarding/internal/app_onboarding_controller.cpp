/*
 * Keeps this run's state apart from the saved one, which is read from the preferences at
 * construction and written by SaveRuntimeState. Start opens the screen, and Complete or Skip later
 * ends the onboarding through Finish, which tells the listeners.
 */
#include "onboarding/app_onboarding/internal/app_onboarding_controller.h"
#include "engine/files/preferences.h"

namespace onboarding {

constexpr auto onboardingStateKey = "Onboarding_State";

void IAppOnboardingController::ResetStatic() { Preferences::DeleteKey(onboardingStateKey); }

void AppOnboardingController::PostConstruct() {
    if (!Preferences::HasKey(onboardingStateKey)) return;
    // The number is cast as it is: 20 reads as Complete, so existing enum numbers must keep their
    // meaning.
    savedState = AppOnboardingState(Preferences::GetInt(onboardingStateKey));
    Log.Debug("App Onboarding state loaded from local storage. State: {0}", savedState);
}

void AppOnboardingController::Start(AppOnboardingScreenMode context) {
    Log.Debug("Start");
    wasStarted = true;
    runtimeState = AppOnboardingState::Start;
    // The modes run from 0 to 2 without gaps, so two comparisons cover them; a mode added after
    // LastStep needs a new upper bound.
    if (context < AppOnboardingScreenMode::Default || context > AppOnboardingScreenMode::LastStep) throw std::out_of_range("context");
    const bool isReturn = context != AppOnboardingScreenMode::Default;
    ScreensController->Show(ui::Screens::AppOnboarding, context, isReturn ? ui::Transition::LeftToRight : ui::Transition::RightToLeft);
    EventMap->Dispatch(AppOnboardingEvent::Started, context);
}

void AppOnboardingController::Complete() {
    Log.Debug("Complete");
    Finish(AppOnboardingState::Complete, AppOnboardingFinishContext::Finished);
}

void AppOnboardingController::Skip(bool skipToLogin) {
    Log.Debug("Skip. SkipToLogin: {0}", skipToLogin);
    Finish(AppOnboardingState::Skipped, skipToLogin ? AppOnboardingFinishContext::SkippedToLogin : AppOnboardingFinishContext::Skipped);
}

void AppOnboardingController::Finish(AppOnboardingState state, AppOnboardingFinishContext context) {
    // Both fields change before the dispatch, so whatever a listener sets off already reads the
    // new state.
    runtimeState = state;
    finishContext = context;
    EventMap->Dispatch(AppOnboardingEvent::Finished, context);
}

void AppOnboardingController::Reset(bool save) {
    Log.Debug("Resetting onboarding state...");
    runtimeState = AppOnboardingState::None;
    finishContext = AppOnboardingFinishContext::None;
    if (save) ResetStatic();
}

void AppOnboardingController::SaveRuntimeState() {
    // None is not written: after a log-out, saving leaves a stored 20 in place. Start is written
    // as 10, which does not count as finished.
    if (runtimeState == AppOnboardingState::None || runtimeState == savedState) return;
    savedState = runtimeState;
    Preferences::SetInt(onboardingStateKey, int(savedState));
}
}
