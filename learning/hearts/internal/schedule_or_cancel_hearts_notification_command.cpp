/*
 * Replaces the reminder for full hearts by one that fits the present count. The old one is dropped
 * first; then the command either schedules at once or asks for permission in a popup and schedules
 * after it has closed.
 */
#include "learning/hearts/internal/schedule_or_cancel_hearts_notification_command.h"
#include "services/notifications/notifications_templates.h"

namespace learning {

void ScheduleOrCancelHeartsNotificationCommand::Execute() {
    // A change made while normalizing leaves the reminder as it is, neither cancelled nor set
    // anew.
    if (HeartsController->IsNormalizationInProgress()) return Log.Debug("Normalization is in progress");
    // Comes before the check for missing hearts, so that a full count leaves no reminder behind.
    NotificationsController->CancelScheduledNotification(services::NotificationsTemplates::HeartsFull);
    if (HeartsController->HeartsMissing() <= 0) return;
    if (NotificationsController->TryTakeOffer(services::NotificationsOffer::Hearts))
        AskAndSchedule();
    else
        TrySchedule();
}

void ScheduleOrCancelHeartsNotificationCommand::AskAndSchedule() {
    const bool isUpright = DeviceController->DeviceScreenOrientation() == DeviceScreenOrientation::Portrait;
    const auto& popup = isUpright ? ui::Popups::NotificationsRequestPopup : ui::Popups::NotificationsRequestPopupPalaces;
    // Its own callback would stay silent when it is closed by force.
    EventMap->Map(ui::PopupEvent::Closed, this, [this, &popup, run = Retain()](const ui::PopupBase* closed) {
        // The closing of other popups arrives here too.
        if (closed != &popup) return;
        EventMap->UnmapAll();
        // Much may have happened while the popup was open. At -1 the timer has stopped: the hearts
        // are full, or the account is gone and HeartsMissing would throw.
        if (HeartsController->HeartSecondsLeft() >= 0) TrySchedule();
        run.Release();
    });
    // Opened only after the listener is in place, or an early closing could go unheard and the run
    // would never be released.
    PopupController->Open(popup, ui::PopupCallback());
}

// The controller hears a change before this command runs, so a timer that it has just started has ticked once.
void ScheduleOrCancelHeartsNotificationCommand::TrySchedule() {
    if (NotificationsController->AuthorizationStatus() != services::NotificationsAuthorizationStatus::Authorized) return;
    constexpr int margin = 5;
    const int period = ConfigController->Config().Resources.HeartRegenerationSeconds;
    auto reminder = services::NotificationsTemplates::HeartsFull;
    // With 100 seconds left, a period of 600 and 3 hearts missing: 100 + 600 * 2 + 5 = 1305
    // seconds.
    reminder.TimeoutSeconds = int(HeartsController->HeartSecondsLeft()) + period * (HeartsController->HeartsMissing() - 1) + margin;
    Log.Debug("Notification timeout: {0}", reminder.TimeoutSeconds);
    NotificationsController->ScheduleNotification(reminder);
}
}
