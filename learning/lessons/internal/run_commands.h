#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_dispatcher.h"
#include "learning/lessons/internal/lesson_rewards.h"
#include "learning/lessons/lesson_controller.h"

// The steps of the lesson chains that end at once.
namespace learning {

class LessonPauseCommand final : public Command<> {
    Inject<ILessonController> LessonController{this};
    void Execute() override { LessonController->Pause(); }
};

// Ends the pause. The request that takes a lesson up again is services::LessonResumeCommand.
class LessonResumeCommand final : public Command<> {
    Inject<ILessonController> LessonController{this};

    void Execute() override {
        if (LessonController->IsInLesson()) LessonController->Unpause();
    }
};

class ResetLessonInfoCommand final : public Command<bool> {
    Inject<ILessonController> LessonController{this};
    void Execute(bool resetCurrentLesson) override { LessonController->ResetLessonInfo(resetCurrentLesson); }
};

class LessonBeginRewardsCommand final : public Command<> {
    Inject<LessonRewards> Rewards{this};
    void Execute() override { Rewards->Begin(); }
};

class LessonTryNoteClosingCommand final : public Command<> {
    Inject<LessonRewards> Rewards{this};
    void Execute() override { Rewards->NoteIfClosing(); }
};

class LessonTryRewardLociCommand final : public Command<> {
    Inject<LessonRewards> Rewards{this};
    void Execute() override { Rewards->PayIfClosed(); }
};

class LessonPayLateCommand final : public Command<> {
    Inject<LessonRewards> Rewards{this};
    void Execute() override { Rewards->PayLate(); }
};

// Ends the run once the server counts it as complete.
class LessonTryResetCommand final : public Command<> {
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<ILessonController> LessonController{this};

    void Execute() override {
        const auto attempt = LessonController->CurrentLessonAttempt();
        if (!attempt || !attempt->IsFinished()) return;
        const records::Lesson lesson = *LessonController->CurrentLesson();
        LessonController->ResetLessonInfo(true);
        Dispatcher->Dispatch(LessonEvent::Complete, lesson);
    }
};

// to come: leaves the palace that a step has opened, and waits until it is left
class TryExitMemoryPalaceCommand final : public Command<> {
    void Execute() override {}
};
}
