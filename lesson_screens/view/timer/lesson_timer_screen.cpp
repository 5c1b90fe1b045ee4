#include "lesson_screens/view/timer/lesson_timer_screen.h"
#include "engine_layer/app_controller.h"

namespace lesson_screens {

void LessonTimerScreenMediator::OnAwake() {
    LastingEventMap->Map(::AppEvent::Pause, this, &LessonTimerScreenMediator::OnAppPause);
    View->SetHeader(StepData.Text);
    View->SetMainButtonActive(false);
    Ready();
}

void LessonTimerScreenMediator::OnEnabled() {
    if (IsFinished()) return;
    Countdown->Start(Step().Id);
    Log.Debug("Starting timer: {0}", SecondsLeft());
    callId = AsyncResolver->IntervalCall({this, &LessonTimerScreenMediator::Tick}, TickInterval);
    if (SecondsLeft() > TooShortForAnOffer)
        notificationsCallId = AsyncResolver->DelayedCall({this, &LessonTimerScreenMediator::OfferNotification}, OfferDelay);
    Tick();
}

void LessonTimerScreenMediator::OnDisabled() {
    AsyncResolver->CancelCall(callId);
    AsyncResolver->CancelCall(notificationsCallId);
}

void LessonTimerScreenMediator::Tick() {
    const auto secondsLeft = Countdown->TryGetSecondsLeft(StepData.Time);
    if (!secondsLeft) return; // the lesson is being left
    View->UpdateTimer(std::max(0, *secondsLeft), StepData.Time);
    if (*secondsLeft >= 1) return;
    AsyncResolver->CancelCall(callId);
    Countdown->CancelNotification();
    Finished();
}

void LessonTimerScreenMediator::OfferNotification() {
    if (SecondsLeft() <= 0) return Log.Debug("No notification as time is up");
    Log.Debug("Schedule notification");
    const Callback<> schedule{this, [this] { Countdown->TryScheduleNotification(StepData.Time); }};
    Countdown->TryTakeOffer() ? PopupController->Open(ui::Popups::NotificationsRequestPopup, schedule) : schedule();
}

void LessonTimerScreenMediator::OnAppPause(bool paused) {
    if (IsFinished()) return; // the countdown may be a later step's by now
    Countdown->CancelNotification();
    if (paused) Countdown->TryScheduleNotification(StepData.Time);
}
}
