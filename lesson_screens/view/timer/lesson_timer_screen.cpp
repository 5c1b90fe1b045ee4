/*
 * Runs a lesson step that finishes when its countdown reaches zero. Enabling starts the countdown
 * and a repeating tick; each tick asks for the seconds left and either redraws the view or ends
 * the step. The screen keeps no time of its own, so Start has to come before the first question.
 * Notifications are scheduled from a delayed offer or when the app pauses, and cancelled when time
 * is up.
 */
#include "lesson_screens/view/timer/lesson_timer_screen.h"
#include "engine_layer/app_controller.h"

namespace lesson_screens {

void LessonTimerScreenMediator::OnAwake() {
    LastingEventMap->Map(::AppEvent::Pause, this, &LessonTimerScreenMediator::OnAppPause);
    LastingEventMap->Map(learning::LessonEvent::Resume, this, [this] { Countdown->Clear(); }); // by then this step was left
    View->SetHeader(StepData.Text);
    View->SetMainButtonActive(false);
    Ready();
}

void LessonTimerScreenMediator::OnEnabled() {
    if (IsFinished()) return;
    Countdown->Start(Step().Id);
    const int secondsLeft = SecondsLeft();
    if (secondsLeft < 1) {
        Log.Debug("Step not complete but time is out");
        return TimeIsUp();
    }
    Log.Debug("Starting timer: {0}", secondsLeft);
    View->UpdateTimer(secondsLeft, StepData.Time);
    callId = AsyncResolver->IntervalCall({this, &LessonTimerScreenMediator::Tick}, TickInterval);
    // The offer comes 4 seconds later, so with 5 or fewer left it is not worth making. From 6
    // seconds, about 2 remain when it fires.
    if (secondsLeft > TooShortForAnOffer)
        notificationsCallId = AsyncResolver->DelayedCall({this, &LessonTimerScreenMediator::OfferNotification}, OfferDelay);
}

void LessonTimerScreenMediator::OnDisabled() {
    AsyncResolver->CancelCall(callId);
    AsyncResolver->CancelCall(notificationsCallId);
}

void LessonTimerScreenMediator::Tick() {
    const auto secondsLeft = Countdown->TryGetSecondsLeft(StepData.Time);
    if (!secondsLeft) return; // the lesson is being left
    Log.Debug("UpdateTimer: {0}", *secondsLeft);
    *secondsLeft < 1 ? TimeIsUp() : View->UpdateTimer(*secondsLeft, StepData.Time);
}

void LessonTimerScreenMediator::TimeIsUp() {
    View->UpdateTimer(0, StepData.Time);
    // OnEnabled can come here directly, before it has started an interval.
    AsyncResolver->CancelCall(callId);
    Countdown->CancelNotification();
    if (!IsFinished()) Finished();
}

void LessonTimerScreenMediator::OfferNotification() {
    // Asked again, because time went on during the delay.
    if (SecondsLeft() <= 0) return Log.Debug("No notification as time is up");
    Log.Debug("Schedule notification");
    const Callback<> schedule{this, [this] { Countdown->TryScheduleNotificationImpl(StepData.Time); }};
    // If the offer can be taken, scheduling is handed to the popup as a callback; otherwise it
    // happens at once.
    Countdown->TryTakeOffer() ? PopupController->Open(ui::Popups::NotificationsRequestPopup, schedule) : schedule();
}

void LessonTimerScreenMediator::OnAppPause(bool paused) {
    if (IsFinished()) return; // the countdown may be a later step's by now
    // Cancelled on pausing and on returning alike: a new pause replaces the old notification, and
    // a return removes it.
    Countdown->CancelNotification();
    if (paused) Countdown->TryScheduleNotificationImpl(StepData.Time);
}
}
