#pragma once
#include "engine_layer/logger.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/internal/lesson_rewards.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/streaks/streak_controller.h"
#include "ui/controls/controls_controller.h"
#include "ui/screens/screen_commands.h"

namespace learning {

// Holds its chain until the step's screen is shown. The closing step has none: it leads to the results, by way of the
// streak screen when it is the first of the day.
class LessonShowCurrentStepCommand final : public ui::ScreenWaitingCommand<> {
    Logger Log{this, LogLevel::Debug};
    Inject<ILessonController> LessonController{this};
    Inject<IModulesController> ModulesController{this};
    Inject<IStreakController> StreakController{this};
    Inject<LessonRewards> Rewards{this};
    Inject<ui::UIControlsController> Controls{this};

    void Execute() override;
    bool IsStreakDue();
    void ExtendStreak();
    void ShowStreak(const RunHandle& run);
    void ShowResult();

    bool isResultShown = false;
};

// Back to where the lesson was started from.
class ShowScreenOnLessonQuitCommand final : public ui::ScreenWaitingCommand<records::Lesson, LessonStartContext> {
    void Execute(const records::Lesson& lesson, LessonStartContext startContext) override;
};
}
