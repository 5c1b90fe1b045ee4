#pragma once
#include "framework/core/event_map.h"
#include "learning/lessons/internal/step_history.h"
#include "learning/lessons/internal/step_timer.h"
#include "records/lessons/lesson_attempt.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace learning {

// Moves through the steps of one run: their states, their screens, the pause and when the timer runs.
class StepPlayer final : public Object {
public:
    void Begin(std::shared_ptr<const records::LessonAttempt> attempt);
    void End(); // also destroys the run's screens

    const std::shared_ptr<const records::LessonAttempt>& Attempt() const { return run.attempt; }
    const StepHistory& Steps() const { return run.steps; }
    int StepsCount() const { return run.attempt ? run.attempt->StepsCount : 0; } // the lesson may be edited meanwhile
    bool IsPaused() const { return run.isPaused; }
    bool CanGoBack() const;
    bool IsMenuAvailable() const;
    bool IsOnTheLastStep() const;

    void SetCurrentStep(const records::LessonStep& step);
    void SetScreenShowing(const ui::ScreenBase& screen);
    void SetStepState(records::LessonStepRuntime& runtime, records::LessonStepState state);
    void Answer(int lessonId, const QJsonValue& answer);
    void RegisterAnswer();
    void Next();
    void Prev();
    void Pause();
    void Unpause();

private:
    struct Run {
        std::shared_ptr<const records::LessonAttempt> attempt;
        StepHistory steps;
        std::vector<const ui::ScreenBase*> screens;    // each kind once
        const ui::ScreenBase* awaitedScreen = nullptr; // the newest step's, until that step is both shown and ready
        bool isStepUnderWay = false;                   // from then on
        bool isPauseAsked = false;
        bool isPaused = false; // that, or a popup that nobody asked for covers the step
    };

    void PostConstruct() override;
    StepHistory::Runtime Newest() const; // throws before the first step
    void OnScreenShown(const ui::ScreenBase* screen);
    void OnStepReady();
    void StartTimer();
    void FollowPause();

    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<ui::IScreensController> ScreensController{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<IHeartsController> HeartsController{this};
    Inject<StepTimer> Timer{this};
    Run run;
};
}
