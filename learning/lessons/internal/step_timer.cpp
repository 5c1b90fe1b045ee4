/*
 * Counts one step at a time through a repeating call of one second, and keeps the remaining
 * seconds in the step's runtime. At zero Tick stops the call, lets TimeOut act on the step's
 * timeout behavior, and then still announces the tick.
 */
#include "learning/lessons/internal/step_timer.h"
#include "learning/lessons/lesson_event.h"

namespace learning {

void StepTimer::Start(std::shared_ptr<records::LessonStepRuntime> runtime) {
    if (counted || runtime->IsAnswered() || runtime->SecondsLeft() == 0) return;
    Log.Debug("Timer started");
    counted = std::move(runtime);
    timerCallId = AsyncResolver->IntervalCall({this, &StepTimer::Tick}, 1.0);
}

void StepTimer::Stop() {
    if (!counted) return;
    Log.Debug("Timer stopped");
    counted = nullptr;
    AsyncResolver->CancelCall(timerCallId);
}

void StepTimer::Tick() {
    // Stop clears the member, so this copy keeps the step alive for the lines after it.
    const auto runtime = counted;
    runtime->DecrementSecondsLeft();
    if (runtime->SecondsLeft() > 0) {
        Log.Debug("{0}", runtime->SecondsLeft());
    } else {
        // Comes before TimeOut, so that a handler which starts another step finds the timer free.
        Stop();
        TimeOut(runtime->Step);
    }
    Dispatcher->Dispatch(LessonEvent::OnTimerTick, runtime->SecondsLeft());
}

void StepTimer::TimeOut(const records::LessonStep& step) {
    using enum records::LessonStepTimeoutBehavior;
    if (step.TimeoutBehavior == AutoContinue) {
        Log.Debug("0 Sending auto continue notification...");
        Dispatcher->Dispatch(LessonEvent::StepAutoContinueRequested, &step);
    } else if (step.TimeoutBehavior != DeductHeart) {
        Log.Debug("0 Doing nothing...");
    } else if (step.InLiteMode) {
        Log.Debug("0 Lite mode, skipping heart deduction...");
    } else {
        Log.Debug("0 Deducting a heart...");
        HeartsController->DeductHeart();
    }
}
}
