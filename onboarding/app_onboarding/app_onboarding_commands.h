#pragma once
#include "app/app_event.h"
#include "app/config/config_controller.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "framework/engine_layer/logger.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"

namespace onboarding {

// Holds its binding while the onboarding is shown, and breaks it when the user skips.
class AppOnboardingTryShowCommand final : public Command<AppOnboardingScreenMode> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<app::IConfigController> ConfigController{this};
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void Execute(AppOnboardingScreenMode mode) override;
};

class AppOnboardingSaveStateCommand final : public Command<> {
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void Execute() override { AppOnboardingController->SaveRuntimeState(); }
};

class AppOnboardingResetRuntimeStateCommand final : public Command<> {
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void Execute() override { AppOnboardingController->Reset(false); }
};
using ResetOnboardingRuntimeStateCommand = AppOnboardingResetRuntimeStateCommand;

class DispatchAppOnboardingStartCommand final : public Command<AppOnboardingScreenMode> {
    Inject<IEventDispatcher> Dispatcher{this};
    void Execute(AppOnboardingScreenMode mode) override { Dispatcher->Dispatch(app::AppEvent::OnboardingStart, mode); }
};
}
