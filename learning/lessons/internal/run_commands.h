#pragma once
#include "engine_layer/async_resolver.h"
#include "framework/commands/command.h"
#include "framework/core/event_dispatcher.h"
#include "learning/lessons/internal/lesson_rewards.h"
#include "learning/lessons/lesson_controller.h"
#include "palace_engine/memory_palace_engine.h"

// The steps of the lesson chains that ask no server and show nothing.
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

// Leaves the palace that a step has opened, and goes on in the frame after it is left.
class TryExitMemoryPalaceCommand final : public Command<> {
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IAsyncResolver> AsyncResolver{this};

    void Execute() override {
        using palace_engine::IMemoryPalaceEngine;
        const auto engine = InjectionBinder->IsBound<IMemoryPalaceEngine>() ? InjectionBinder->Get<IMemoryPalaceEngine>() : nullptr;
        if (!engine || !engine->CurrentPalaceInfo()) return;
        const Callback<> goOn(this, [run = Retain()] { run.Release(); });
        Dispatcher->AddListenerOnce(palace_engine::MemoryPalaceEngineEvent::PalaceExitComplete,
                                    {this, [this, goOn] { AsyncResolver->Resolve(goOn); }});
        engine->Exit();
    }
};
}
