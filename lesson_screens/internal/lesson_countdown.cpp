/*
 * Keeps one countdown in the preferences as a start time and a step id, so it goes on while the
 * app is closed. Time left is worked out anew from the clock at each call, and the notification is
 * scheduled from that same figure.
 */
#include "lesson_screens/internal/lesson_countdown.h"
#include "engine/device/clock.h"
#include "engine/files/preferences.h"
#include "services/notifications/notifications_templates.h"

namespace lesson_screens {

using services::NotificationsAuthorizationStatus;
using services::NotificationsTemplates;

static constexpr auto StartTimeKey = "LessonTimerScreenTime", StartStepKey = "LessonTimerScreenStep";

// Coming back to the same step keeps the running start, while another step overwrites it.
void LessonCountdown::Start(int stepId) {
    if (Preferences::HasKey(StartTimeKey) && Preferences::GetInt(StartStepKey) == stepId) return;
    Preferences::SetInt(StartTimeKey, int(Clock::Now().toSecsSinceEpoch()));
    Preferences::SetInt(StartStepKey, stepId);
    Preferences::HasKey(StartTimeKey) ? Log.Debug("New timer started") : Log.Error("Start time not saved");
}

std::optional<int> LessonCountdown::TryGetSecondsLeft(double length) {
    if (!Preferences::HasKey(StartTimeKey)) return std::nullopt;
    const double now = Clock::Now().toMSecsSinceEpoch() / 1000.;
    if (Preferences::GetInt(StartTimeKey) > now) Preferences::SetInt(StartTimeKey, int(now)); // the clock was set back
    // The start was cut to whole seconds, and the extra 1 makes up for it: begun at 1000.9 with a
    // length of 60, it is 1000 + 60 + 1 - 1000.9 = 60.1, so 60 at once.
    return int(std::clamp<double>(Preferences::GetInt(StartTimeKey) + length + 1 - now, -1, INT_MAX / 2));
}

void LessonCountdown::Clear() {
    if (!Preferences::HasKey(StartTimeKey)) return;
    Preferences::DeleteKey(StartTimeKey);
    Preferences::DeleteKey(StartStepKey);
    Log.Debug("Timer start date removed");
    CancelNotification();
}

bool LessonCountdown::TryTakeOffer() { return NotificationsController->TryTakeOffer(services::NotificationsOffer::Timer); }

void LessonCountdown::TryScheduleNotificationImpl(double length) {
    // Without a start this is 0, so nothing is scheduled.
    const int secondsLeft = TryGetSecondsLeft(length).value_or(0);
    if (secondsLeft <= 0 || NotificationsController->AuthorizationStatus() != NotificationsAuthorizationStatus::Authorized) return;
    NotificationsController->ScheduleNotification(NotificationsTemplates::TimerTimeout.Copy().SetTimeout(secondsLeft + 2));
}

void LessonCountdown::CancelNotification() { NotificationsController->CancelScheduledNotification(NotificationsTemplates::TimerTimeout); }
}
