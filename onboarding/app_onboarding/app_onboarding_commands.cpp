/*
 * Opens the onboarding if the config has steps and the saved state is unfinished, and ties the
 * command's run to how it ends: finishing releases it, either kind of skip breaks it.
 */
#include "onboarding/app_onboarding/app_onboarding_commands.h"

namespace onboarding {

void AppOnboardingTryShowCommand::Execute(AppOnboardingScreenMode mode) {
    const records::ConfigAppOnboarding& config = ConfigController->Config().AppOnboarding;
    if (!config.Enabled || config.Steps.empty()) return Log.Debug("AppOnboarding disabled in config");
    if (AppOnboardingController->WasFinishedEarlier()) return Log.Debug("App Onboarding already finished");

    // Mapped before Start, so that even an onboarding that ends at once is heard.
    EventMap->Map(AppOnboardingEvent::Finished, this, [run = Retain()](AppOnboardingFinishContext context) {
        switch (context) {
            case AppOnboardingFinishContext::Finished:
                return run.Release();
            case AppOnboardingFinishContext::Skipped:
            case AppOnboardingFinishContext::SkippedToLogin:
                return run.Break();
            default:
                return run.Fail(std::out_of_range("context"));
        }
    });
    AppOnboardingController->Start(mode);
}
}
