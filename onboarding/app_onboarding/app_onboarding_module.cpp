/*
 * Registers the onboarding's controller, screen and page component with the framework.
 */
#include "onboarding/app_onboarding/app_onboarding_module.h"
#include "accounts/auth/auth_event.h"
#include "onboarding/app_onboarding/app_onboarding_commands.h"
#include "onboarding/app_onboarding/internal/app_onboarding_controller.h"
#include "onboarding/app_onboarding/view/app_onboarding_screen.h"

namespace onboarding {

void AppOnboardingModule::PostConstruct() {
    InjectionBinder->Bind<IAppOnboardingController, AppOnboardingController>();
    MediationBinder->Bind<AppOnboardingScreenView>().To<AppOnboardingScreenMediator>();
    MediationBinder->Bind<AppOnboardingStepComponent>();
    // The next user starts with runtime state None, so the login screen neither treats them as a
    // newcomer nor leads back to the onboarding.
    CommandBinder->Bind(accounts::AuthEvent::LogOutSuccess).To<ResetOnboardingRuntimeStateCommand>();
}
}
