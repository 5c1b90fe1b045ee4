#include "learning/lessons/lesson_module.h"
#include "accounts/user_data/user_data_commands.h"
#include "engine_layer/delay_command.h"
#include "learning/lessons/internal/lesson_controller.h"
#include "learning/lessons/internal/popup_commands.h"
#include "learning/lessons/internal/run_commands.h"
#include "learning/lessons/internal/server_exchange_commands.h"
#include "learning/lessons/internal/show_commands.h"

namespace learning {

using ui::ScreenHideCommand;
using ui::Screens;
using ui::ScreenShowCommand;
using ui::Transition;

void LessonModule::PostConstruct() {
    InjectionBinder->Bind<LessonAttempts>();
    InjectionBinder->Bind<LessonQueries>();
    InjectionBinder->Bind<LessonStartRules>();
    InjectionBinder->Bind<LessonInterruptions>();
    InjectionBinder->Bind<LessonRewards>();
    InjectionBinder->Bind<StepTimer>();
    InjectionBinder->Bind<StepPlayer>();
    InjectionBinder->Bind<ILessonController, LessonController>();
    BindStarts();
    BindSteps();
    BindQuit();
    BindCatchingUp();
}

void LessonModule::BindStarts() {
    // Whoever starts a lesson that they know to be half done wants it anew. News that comes after the press doesn't count.
    EventMap->Map(LessonEvent::Start, this, [this] {
        const auto lessons = InjectionBinder->Get<ILessonController>();
        const auto* lesson = lessons->CurrentLesson();
        const bool isKnownHalfDone = lesson && lessons->CheckLessonStartedButNotComplete(*lesson);
        startMode = isKnownHalfDone ? LessonStartMode::Restart : LessonStartMode::Start;
    });
    CommandBinder->Bind(LessonEvent::Start)
        .To<ScreenShowCommand>(&Screens::Loading, Transition::RightToLeft)
        .To<LessonBeginRewardsCommand>()
        .To<LessonStartOnServerCommand>([this] { return startMode; })
        .To<LessonShowCurrentStepCommand>()
        .To<ScreenHideCommand>(&Screens::Loading, Transition::RightToLeft)
        .InSequence()
        .OnComplete(LessonEvent::StartSuccess)
        .OnFail(LessonEvent::StartFail);

    // What comes may be the closing step, when its reply was lost before or another device has finished the run.
    CommandBinder->Bind(LessonEvent::Resume)
        .To<ScreenShowCommand>(&Screens::Loading, Transition::RightToLeft)
        .To<LessonBeginRewardsCommand>()
        .To<LessonStartOnServerCommand>(LessonStartMode::Resume)
        .To<LessonTryRewardLociCommand>()
        .To<LessonShowCurrentStepCommand>()
        .To<LessonTryResetCommand>()
        .To<ScreenHideCommand>(&Screens::Loading, Transition::RightToLeft)
        .InSequence()
        .OnComplete(LessonEvent::ResumeSuccess)
        .OnFail(LessonEvent::ResumeFail);

    CommandBinder->Bind(LessonEvent::Restart)
        .To<ScreenShowCommand>(&Screens::Loading, Transition::RightToLeft)
        .To<TryExitMemoryPalaceCommand>()
        .To<ResetLessonInfoCommand>(false)
        .To<LessonBeginRewardsCommand>()
        .To<LessonStartOnServerCommand>(LessonStartMode::Restart)
        .To<LessonShowCurrentStepCommand>()
        .To<ScreenHideCommand>(&Screens::Loading, Transition::RightToLeft)
        .InSequence()
        .OnComplete(LessonEvent::RestartSuccess)
        .OnFail(LessonEvent::RestartFail);

    CommandBinder->Bind(LessonEvent::StartFail)
        .And(LessonEvent::ResumeFail)
        .And(LessonEvent::RestartFail)
        .And(LessonEvent::QuitFail)
        .To<ResetLessonInfoCommand>(true)
        .To<LessonStartHandleFailCommand>()
        .To<ScreenShowCommand>(&Screens::MicroLessons, Transition::LeftToRight)
        .To<ui::ScreenDestroyAllCommand>(&Screens::Loading) // it is still there when the list has replaced one that opened over it
        .InSequence();

    // The user did not ask for a resume at start-up, so its refusal needs no word.
    CommandBinder->Bind(LessonEvent::StartCancel)
        .And(LessonEvent::ResumeCancel)
        .And(LessonEvent::RestartCancel)
        .TriggerCondition([](const LessonStartCancelInfo& info) { return info.Context != LessonStartContext::AppEntering; })
        .To<LessonHandleCancelCommand>();
}

void LessonModule::BindSteps() {
    CommandBinder->Bind(LessonEvent::AnswerStep)
        .To<LessonPauseCommand>()
        .To<LessonAnswerStepCommand>()
        .InSequence()
        .OnComplete(LessonEvent::AnswerStepSuccess)
        .OnFail(LessonEvent::AnswerStepFail);
    CommandBinder->Bind(LessonEvent::AnswerStepSuccess).To<LessonResumeCommand>();
    // A touch in the frame between the message's end and what it leads to may have sent the next answer, which fails at once offline.
    answerFailure = CommandBinder->Bind(LessonEvent::AnswerStepFail)
                        .TriggerCondition([this](const std::exception_ptr&) { return !answerFailure.IsExecuting(); })
                        .To<LessonAnswerStepHandleFailCommand>();

    // The bonus comes before the streak, which saves the user's data and then waits for the user for as long as they like.
    CommandBinder->Bind(LessonEvent::NextStep)
        .To<LessonNextStepCommand>()
        .To<LessonTryRewardLociCommand>()
        .To<LessonShowCurrentStepCommand>()
        .To<LessonTryResetCommand>()
        .InSequence()
        .OnComplete(LessonEvent::NextStepSuccess)
        .OnFail(LessonEvent::NextStepFail);
    CommandBinder->Bind(LessonEvent::NextStepCancel).To<LessonNextStepHandleCancelCommand>();
    CommandBinder->Bind(LessonEvent::NextStepFail).To<LessonNextStepHandleFailCommand>();
}

void LessonModule::BindQuit() {
    constexpr double fewSeconds = 4; // on a line that hangs
    CommandBinder->Bind(LessonEvent::Quit)
        .To<ScreenShowCommand>(&Screens::Loading, Transition::RightToLeft)
        .To<DelayCommand>(0.5)
        .To<TryExitMemoryPalaceCommand>()
        .To<ResetLessonInfoCommand>(true)
        .To<LessonAttemptsRefreshCommand>([this] { return InjectionBinder->Get<LessonRewards>()->HasUnpaid(); }, fewSeconds)
        .To<LessonPayLateCommand>() // the news may have come while the lesson still stood open
        .To<ShowScreenOnLessonQuitCommand>()
        .InSequence()
        .OnComplete(LessonEvent::QuitSuccess)
        .OnFail(LessonEvent::QuitFail);
}

// With what has happened on the server unseen: a run that closed without its reply, or lessons on another device.
void LessonModule::BindCatchingUp() {
    CommandBinder->Bind(LessonEvent::Complete).To<accounts::UserDataTrySaveCommand>();
    CommandBinder->Bind(LessonEvent::AttemptsLoaded).To<LessonPayLateCommand>();

    attemptsRefresh = CommandBinder->Bind(accounts::UserDataEvent::Refreshed)
                          .And(accounts::UserDataEvent::Overtaken)
                          .TriggerCondition([this] { return !attemptsRefresh.IsExecuting(); })
                          .To<LessonAttemptsRefreshCommand>(true, 60.);
}
}
