#include "onboarding/app_onboarding/app_onboarding_module.h"
#include "accounts/auth/auth_event.h"
#include "onboarding/app_onboarding/app_onboarding_commands.h"
#include "onboarding/app_onboarding/internal/app_onboarding_controller.h"

namespace onboarding {

void AppOnboardingModule::PostConstruct() {
    InjectionBinder->Bind<IAppOnboardingController, AppOnboardingController>();
    CommandBinder->Bind(accounts::AuthEvent::LogOutSuccess).To<ResetOnboardingRuntimeStateCommand>();
}
}
