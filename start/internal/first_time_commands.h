#pragma once
#include "accounts/auth/auth_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/quiz/quiz_controller.h"
#include "services/config/config_controller.h"
#include "ui/screens/screens_controller.h"

// The two decisions at the end of the first-time experience.
namespace start {

// Breaks when the user wants to go back from the quiz into the onboarding; a skipped onboarding is accepted.
class HandleOnboardingFlowBrokeCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<onboarding::IAppOnboardingController> AppOnboardingController{this};
    Inject<onboarding::IQuizController> QuizController{this};
    void Execute() override;
};

// Shows the log-in screen, or signs a new user in as a guest where the configuration wants that. When that fails, the
// log-in screen comes after all.
class HandlePostOnboardingLoginCommand final : public Command<> {
    Inject<IEventMap> EventMap{this};
    Inject<onboarding::IAppOnboardingController> AppOnboardingController{this};
    Inject<accounts::IAuthController> AuthController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ui::IScreensController> ScreensController{this};
    void Execute() override;
    bool SignsUpAsGuest() const;
};
}
