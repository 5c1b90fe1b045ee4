/*
 * Drives one run from Begin to End: SetCurrentStep stores a step, SetScreenShowing names its
 * screen, and the step gets under way once that screen is shown and its state is ready, in
 * whichever order the two happen. From then on the timer runs unless the run is paused. Next and
 * Prev move the visible index among the steps already received, and at the newest step Next asks
 * for another one by an event. All of this state sits in a single Run, which End swaps for an
 * empty one.
 */
#include "learning/lessons/internal/step_player.h"
#include <algorithm>
#include "engine/canvas/input.h"
#include "learning/lessons/lesson_event.h"

namespace learning {

using records::LessonStepState;

void StepPlayer::PostConstruct() {
    EventMap->Map(ui::ScreenEvent::Shown, this, &StepPlayer::OnScreenShown);
    for (const auto& event : {ui::PopupEvent::Open, ui::PopupEvent::Closed})
        EventMap->Map(event, this, [this](const ui::PopupBase*) {
            // Popups also open and close outside a lesson, and there they must not touch the
            // pause.
            if (run.attempt) FollowPause();
        });
}

void StepPlayer::Begin(std::shared_ptr<const records::LessonAttempt> attempt) {
    if (!attempt) throw std::logic_error("The lesson has no attempt");
    run.attempt = std::move(attempt);
}

void StepPlayer::End() {
    Timer->Stop();
    // The run is emptied before its screens are destroyed, so whatever reacts to their destruction
    // finds no run here.
    const Run ended = std::exchange(run, {});
    for (const auto* screen : ended.screens) ScreensController->DestroyAll(*screen);
}

StepHistory::Runtime StepPlayer::Newest() const {
    if (!run.steps.Newest()) throw std::logic_error("Lesson not started");
    return run.steps.Newest();
}

// A step whose seconds are still running cannot be left backwards. With 3 seconds left the answer
// is false; at 0 it depends on the step's own setting and on an earlier step being held.
bool StepPlayer::CanGoBack() const {
    const auto visible = run.steps.Visible();
    return visible && run.steps.HasEarlier() && visible->SecondsLeft() <= 0 && visible->BackButtonEnabled();
}

bool StepPlayer::IsMenuAvailable() const {
    const auto visible = run.steps.Visible();
    // Relies on the order of LessonStepState: a memory palace step offers the menu only in the
    // states after Ready.
    return !visible || visible->Step.StepType != records::LessonStepType::MEMORY_PALACE || visible->State() > LessonStepState::Ready;
}

bool StepPlayer::IsOnTheLastStep() const {
    const auto newest = run.steps.Newest();
    return newest && newest->Step.Number >= StepsCount();
}

void StepPlayer::SetCurrentStep(const records::LessonStep& step) {
    // StepTimer ignores a start while it is counting, so the old step's count has to end before
    // the new step can have its own.
    Timer->Stop();
    run.steps.Add(step);
    run.awaitedScreen = nullptr;
    run.isStepUnderWay = false;
    Log.Debug([&] { return "CurrentStepDataRaw: " + step.DataRaw(); });
    EventMap->Dispatch(LessonEvent::NextStepSet);
}

void StepPlayer::SetScreenShowing(const ui::ScreenBase& screen) {
    Log.Debug("Step showing: {0}", Newest()->Step.StepType);
    run.steps.ToNewest();
    run.awaitedScreen = &screen;
    // One screen can serve several steps; it is listed once so that End destroys it once.
    if (std::ranges::find(run.screens, &screen) == run.screens.end()) run.screens.push_back(&screen);
}

void StepPlayer::OnScreenShown(const ui::ScreenBase* screen) {
    // Also passes over screens that reappear while the user looks back, because OnStepReady has
    // cleared the awaited one.
    if (screen != run.awaitedScreen) return;
    Log.Debug("Step screen shown: {0}", screen);
    Newest()->SetShown();
    // If the step is not ready yet, SetStepState calls OnStepReady later.
    if (Newest()->IsReady()) OnStepReady();
}

void StepPlayer::SetStepState(records::LessonStepRuntime& runtime, LessonStepState state) {
    if (runtime.State() == state) return;
    const bool becomesReady = !runtime.IsReady(); // some steps are finished as soon as they are ready
    runtime.SetState(state);
    Log.Debug("Step state set: {0}", state);
    // A change to an earlier step, made while looking back, is announced but leaves the timer
    // alone.
    if (&runtime == run.steps.Newest().get()) {
        if (runtime.IsAnswered()) Timer->Stop();
        if (becomesReady && runtime.IsShown()) {
            Log.Debug("Step state changed to ready");
            OnStepReady();
        }
    }
    EventMap->Dispatch(LessonEvent::StepStateChanged, &runtime.Step, state);
}

void StepPlayer::OnStepReady() {
    Log.Debug("Step ready");
    run.awaitedScreen = nullptr;
    // Set before StartTimer, which checks it. If the run is paused at this moment, FollowPause
    // starts the timer when the pause ends.
    run.isStepUnderWay = true;
    if (Newest()->Step.HasTimer()) Input::IgnoreSecondTap(); // nothing leads back to it, and it stands only now
    StartTimer();
}

void StepPlayer::StartTimer() {
    if (run.isStepUnderWay && !run.isPaused) Timer->Start(Newest());
}

void StepPlayer::Answer(int lessonId, const QJsonValue& answer) {
    const records::LessonStepAnswerDto sent{lessonId, Newest()->Step.Id, answer};
    Log.Debug([&] { return "Sending step answer : " + records::printJson(answer); });
    // Stored before the event, so that its handlers already find the answer in the runtime. The
    // state changes to Answered only in RegisterAnswer.
    Newest()->SetAnswerObject(answer);
    EventMap->Dispatch(LessonEvent::AnswerStep, sent);
}

void StepPlayer::RegisterAnswer() { SetStepState(*Newest(), LessonStepState::Answered); }

void StepPlayer::Next() {
    if (run.steps.IsLookingBack()) {
        Log.Debug("Showing next step...");
        run.steps.Forward();
        ScreensController->Next();
        // With the newest step at 5 and the visible one at 3, the first call moves to 4 and stays
        // paused; the second reaches 5 and resumes.
        if (!run.steps.IsLookingBack()) Unpause();
        return;
    }
    const auto newest = Newest();
    if (newest->IsCompleted()) return; // asking twice would skip a step
    // The last step is exempt, so a user without hearts can still finish the lesson.
    if (HeartsController->IsNoHearts() && !IsOnTheLastStep()) {
        EventMap->Dispatch(LessonEvent::NextStepCancel, LessonNextStepCancelReason::NoHearts);
        return;
    }
    Log.Debug("Requesting next step...");
    // Set before the event goes out, so that another call made meanwhile stops at the check above.
    SetStepState(*newest, LessonStepState::Completed);
    EventMap->Dispatch(LessonEvent::NextStep);
}

void StepPlayer::Prev() {
    // While the next step is on its way, its screen is about to take the place of this one.
    const bool awaitsNext = run.steps.Newest() && run.steps.Newest()->IsCompleted();
    if (!CanGoBack() || awaitsNext) return Log.Warn("Previous step unavailable");
    // Only the move away from the newest step pauses; further moves back find the run paused
    // already.
    if (!run.steps.IsLookingBack()) Pause();
    run.steps.Back();
    ScreensController->Prev();
}

void StepPlayer::Pause() {
    run.isPauseAsked = true;
    FollowPause();
}

void StepPlayer::Unpause() {
    run.isPauseAsked = false;
    FollowPause();
}

void StepPlayer::FollowPause() {
    using ui::Popups;
    static constexpr const ui::PopupBase* covering[] = {&Popups::LessonHeartsTutorial, &Popups::MemoryPalaceHeartsTutorial,
                                                        &Popups::NotificationsRequestPopup, &Popups::NotificationsRequestPopupPalaces,
                                                        &Popups::RateAppSuccess};
    const bool paused =
        run.isPauseAsked || std::ranges::any_of(covering, [this](const auto* popup) { return PopupController->CheckPopupOpen(*popup); });
    // Only a real change goes on. If the user has paused and a listed popup opens and closes, the
    // run stays paused and no event is sent.
    if (std::exchange(run.isPaused, paused) == paused) return;
    Log.Debug(paused ? "Pause step" : "Resume step");
    // The seconds left are kept in the step's runtime, so a restart goes on from where the count
    // stopped.
    paused ? Timer->Stop() : StartTimer();
    EventMap->Dispatch(LessonEvent::OnPause, paused);
}
}
