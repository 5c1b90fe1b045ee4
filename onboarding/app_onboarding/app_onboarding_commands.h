/*
 * Wraps the onboarding's operations as commands, so that events can be bound to them. Showing,
 * saving and resetting are separate steps: finishing changes only the state in memory, and the
 * save command writes it to the preferences.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "services/app_event.h"
#include "services/config/config_controller.h"

namespace onboarding {

// Holds its binding while the onboarding is shown, and breaks it when the user skips.
class AppOnboardingTryShowCommand final : public Command<AppOnboardingScreenMode> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void Execute(AppOnboardingScreenMode mode) override;
};

// Until the runtime state is saved, a finished onboarding counts as unfinished after a restart,
// since WasFinishedEarlier looks at the saved state.
class AppOnboardingSaveStateCommand final : public Command<> {
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void Execute() override { AppOnboardingController->SaveRuntimeState(); }
};

// Passes false, so a saved Complete or Skipped still keeps the onboarding from being offered
// again.
class AppOnboardingResetRuntimeStateCommand final : public Command<> {
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void Execute() override { AppOnboardingController->Reset(false); }
};
using ResetOnboardingRuntimeStateCommand = AppOnboardingResetRuntimeStateCommand;

class DispatchAppOnboardingStartCommand final : public Command<AppOnboardingScreenMode> {
    Inject<IEventDispatcher> Dispatcher{this};
    void Execute(AppOnboardingScreenMode mode) override { Dispatcher->Dispatch(services::AppEvent::OnboardingStart, mode); }
};
}
