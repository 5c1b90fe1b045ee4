#pragma once
#include "accounts/auth/auth_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/quiz/quiz_controller.h"
#include "services/config/config_controller.h"
#include "ui/screens/screens_controller.h"

// The quiz's places in the chains of the start.
namespace onboarding {

class QuizCommand : public Command<> {
protected:
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<IQuizController> QuizController{this};
};

class QuizAssetsPreloadCommand final : public QuizCommand {
    Inject<services::IConfigController> ConfigController{this};
    void Execute() override;
};

class QuizBeforeLoginCommand : public QuizCommand {
protected:
    Inject<IAppOnboardingController> AppOnboardingController{this};
    // Who has skipped the first pages and signed in before is no beginner.
    bool IsDue() const {
        return AppOnboardingController->SavedState() != AppOnboardingState::Skipped &&
               QuizController->Available(records::QuizAppearanceMoment::BeforeLogin);
    }
};

class QuizAssetsWaitCommand final : public QuizBeforeLoginCommand {
    void Execute() override;
};

// Holds its binding during the quiz, and breaks it when the user goes back from the first step.
class QuizTryShowBeforeLoginCommand final : public QuizBeforeLoginCommand {
    void Execute() override;
};

// Opens the quiz over a main screen, and holds its binding until that is uncovered again.
class QuizTryShowAfterIntroLessonCommand final : public QuizCommand {
    Inject<ui::IScreensController> ScreensController{this};
    void Execute() override;
};

class TrySetUserNameFromQuizCommand final : public QuizCommand {
    Inject<accounts::IAuthController> AuthController{this};
    void Execute() override;
};
}
