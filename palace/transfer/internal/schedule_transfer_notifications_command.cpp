/*
 * Plans the notifications for stored room transfers and sets the app badge. Execute first checks
 * that there is something to plan and permission to show it, then goes through the windows ahead
 * of each started transfer. AddWindow matches the configured templates to a window by status and
 * computes a time for each, which FaultOf may reject before Fill writes the texts. The results
 * gather in one list, which is handed over at the end together with the number of urgent rooms.
 */
#include "palace/transfer/internal/schedule_transfer_notifications_command.h"

namespace palace {
namespace {

TransferStatus statusOfTemplate(records::TransferStatus status) {
    switch (status) {
        case records::TransferStatus::None:
            // No window has this status, so a template that carries it matches nothing.
            return TransferStatus::None;
        case records::TransferStatus::Expired:
            return TransferStatus::Expired;
        case records::TransferStatus::PendingNextMilestone:
            return TransferStatus::PendingNextMilestone;
        case records::TransferStatus::PendingTransfer:
            return TransferStatus::PendingTransfer;
        case records::TransferStatus::PendingRecover:
            return TransferStatus::PendingRecover;
    }
    // A value outside the cases above ends the whole scheduling, as nothing here catches it.
    throw std::out_of_range("status");
}

// -1 for one that never fires, or would do so after the end of time.
qint64 timeOfTemplate(const records::TransferNotification& pattern, const TransferWindow& window) {
    const auto after = [](qint64 time, qint64 seconds) {
        return seconds > 0 && time > TransferWindow::Never - seconds ? -1 : time + seconds;
    };
    // For a window from 1100 to 1150 and a timeout of 20, AfterStart gives 1120 and BeforeDeadline
    // gives 1130. A result of -1 lies before now, so FaultOf drops it as past.
    if (pattern.TimeoutType == records::TimeoutType::AfterStart) return after(window.start, pattern.Timeout);
    return pattern.TimeoutType == records::TimeoutType::BeforeDeadline ? after(window.end, -qint64(pattern.Timeout)) : -1;
}
}

void ScheduleTransferNotificationsCommand::Execute() {
    if (!TransferController->FeatureEnabled()) return Log.Debug("Transfer feature is disabled.");
    if (const auto status = NotificationsController->AuthorizationStatus();
        status != services::NotificationsAuthorizationStatus::Authorized)
        return Log.Debug("Transfer Notifications Scheduling aborted. Authorization status is '{0}'", status);
    if (!UserDataController->IsLoaded()) return Log.Debug("Execute: user is not loaded");
    if (Config().Notifications.empty()) return Log.Debug("Execute: notifications are not configured");
    const auto& stored = UserDataController->LoadedData().Transfer.Transfers();
    if (stored.empty()) return Log.Debug("No transfers found.");

    Log.Debug("Scheduling Transfer Notifications...");
    const MilestoneLadder ladder(Config().Milestones);
    for (const auto& record : stored) {
        const auto transfer = TransferController->GetTransfer(TransferType::MemoryPalaceRoom, record.Id);
        if (transfer.IsUnstarted()) continue;
        // A finished transfer has no windows ahead, so it gets no reminders.
        for (const auto& window : ladder.WindowsOf(record)) AddWindow(record, window, transfer.IsUrgent());
    }

    constexpr int firstId = 2000;
    // Read once, so that the reminders and the badge start from the same count.
    const int urgent = TransferPalacesController->GetUrgentCount();
    Log.Debug("{0} notifications are scheduled.", services::scheduleSoonest(*NotificationsController, reminders, firstId, urgent));
    NotificationsController->SetAppBadgeCounter(urgent);
    Log.Debug("Badge counter updated: {0}", urgent);
}

// The first reminder of a window carries what that window does to the badge. A room that is urgent now is counted already.
void ScheduleTransferNotificationsCommand::AddWindow(const accounts::UserTransferInfo& record, const TransferWindow& window,
                                                     bool isUrgent) {
    if (window.end < now) return Log.Debug("GetTemplatesNotifications: 'now' is after 'deadline'");
    // Expiry takes one off the badge, a transfer window adds one unless the room is urgent
    // already, and the other windows change nothing. With two accepted templates in a transfer
    // window, the first in configuration order gets 1 and the second 0; a rejected template leaves
    // the change for the next.
    int badgeChange = window.status == TransferStatus::Expired ? -1 : window.status == TransferStatus::PendingTransfer && !isUrgent;
    for (const auto& pattern : Config().Notifications) {
        if (statusOfTemplate(pattern.Status) != window.status) continue;
        const qint64 time = timeOfTemplate(pattern, window);
        // Checked before Fill, which dereferences the room that FaultOf looks up. With now at
        // 1000, a time of 1120 and a window that ends at 1150, the timeout is 120 and the validity
        // 30. A time equal to the end is accepted and gets a validity of 1 instead of 0.
        if (const char* fault = FaultOf(time, window, record.Id))
            Log.Debug("TryGetTemplateNotification: {0}!", fault);
        else
            reminders.push_back({Fill(pattern, record, window)
                                     .SetTimeout(int(std::min<qint64>(time - now, INT_MAX)))
                                     .SetValid(int(std::clamp<qint64>(window.end - time, 1, INT_MAX))),
                                 std::exchange(badgeChange, 0)});
    }
}

const char* ScheduleTransferNotificationsCommand::FaultOf(qint64 time, const TransferWindow& window, const QString& id) const {
    if (time < now) return "timeout is in the past";
    if (time < window.start) return "timeout is before start";
    if (time > window.end) return "timeout is after deadline";
    if (!accounts::UserTransferInfo::TryGetRoomIds(id)) return "failed to parse transfer id";
    return TransferPalacesController->TryGetRoom(id) ? nullptr : "failed to find palace room";
}

services::Notification ScheduleTransferNotificationsCommand::Fill(const records::TransferNotification& pattern,
                                                                  const accounts::UserTransferInfo& record,
                                                                  const TransferWindow& window) const {
    const auto& room = *TransferPalacesController->TryGetRoom(record.Id);
    const auto& palace = *MemoryPalacesController->TryGetPalace(room.PalaceId);
    const int reward = window.milestone->GetRoomLociReward(int(room.Items.size()));
    // Only the wait and the transfer window lead to a higher milestone, so reminders of recovery
    // and expiry use the plain texts even if the reward is unclaimed.
    const bool leadsUp = window.status == TransferStatus::PendingNextMilestone || window.status == TransferStatus::PendingTransfer;
    const bool isRewarded = leadsUp && reward > 0 && !record.Rewards.contains(window.milestone->Id);
    const auto fill = [&](const QString& text) {
        // Titles and texts share this order of arguments, so changing it affects every configured
        // template.
        return Format(text, room.Title, room.Id, room.Items.size(), palace.Title, window.milestone->FullName, services::coinsText(reward));
    };
    return {.Title = fill(isRewarded ? pattern.TitleRewarded() : pattern.Title()),
            .Text = fill(isRewarded ? pattern.TextRewarded() : pattern.Text()),
            .AndroidGroupId = "transfer_group",
            .IOSThreadId = Config().GroupNotificationsInTreadsOnIos ? "transfer_" + record.Id : QString()};
}
}
