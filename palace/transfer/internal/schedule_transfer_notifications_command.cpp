#include "palace/transfer/internal/schedule_transfer_notifications_command.h"

namespace palace {
namespace {

TransferStatus statusOfTemplate(records::TransferStatus status) {
    switch (status) {
        case records::TransferStatus::None:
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
    throw std::out_of_range("status");
}

// Nothing when that lies outside the window.
std::optional<qint64> timeOfTemplate(const records::TransferNotification& pattern, const TransferWindow& window) {
    if (pattern.Timeout < 0 || pattern.Timeout > window.end - std::max<qint64>(window.start, 0)) return {};
    if (pattern.TimeoutType == records::TimeoutType::AfterStart) return window.start + pattern.Timeout;
    if (pattern.TimeoutType == records::TimeoutType::BeforeDeadline) return window.end - pattern.Timeout;
    return {};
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

    const MilestoneLadder ladder(Config().Milestones);
    for (const auto& record : stored) {
        const auto transfer = TransferController->GetTransfer(TransferType::MemoryPalaceRoom, record.Id);
        if (transfer.IsUnstarted() || !TransferPalacesController->TryGetRoom(record.Id)) continue;
        for (const auto& window : ladder.WindowsOf(record)) AddWindow(record, window, transfer.IsUrgent());
    }

    constexpr int firstId = 2000;
    const int urgent = TransferPalacesController->GetUrgentCount();
    Log.Debug("{0} notifications are scheduled.", services::scheduleSoonest(*NotificationsController, reminders, firstId, urgent));
    NotificationsController->SetAppBadgeCounter(urgent);
}

// The first reminder of a window carries what that window does to the badge. A room that is urgent now is counted already.
void ScheduleTransferNotificationsCommand::AddWindow(const accounts::UserTransferInfo& record, const TransferWindow& window,
                                                     bool isUrgent) {
    int badgeChange = window.status == TransferStatus::Expired ? -1 : window.status == TransferStatus::PendingTransfer && !isUrgent;
    for (const auto& pattern : Config().Notifications) {
        const auto time = statusOfTemplate(pattern.Status) == window.status ? timeOfTemplate(pattern, window) : std::nullopt;
        if (!time || *time < now) continue;
        const int delay = int(std::min<qint64>(*time - now, std::numeric_limits<int>::max()));
        reminders.push_back({Fill(pattern, record, window).SetTimeout(delay), std::exchange(badgeChange, 0)});
    }
}

services::Notification ScheduleTransferNotificationsCommand::Fill(const records::TransferNotification& pattern,
                                                                  const accounts::UserTransferInfo& record,
                                                                  const TransferWindow& window) const {
    const auto& room = *TransferPalacesController->TryGetRoom(record.Id);
    const auto& palace = *MemoryPalacesController->TryGetPalace(room.PalaceId);
    const int reward = window.milestone->GetRoomLociReward(int(room.Items.size()));
    const bool leadsUp = window.status == TransferStatus::PendingNextMilestone || window.status == TransferStatus::PendingTransfer;
    const bool isRewarded = leadsUp && reward > 0 && !record.Rewards.contains(window.milestone->Id);
    const auto fill = [&](const QString& text) {
        return Format(text, room.Title, room.Id, room.Items.size(), palace.Title, window.milestone->FullName, services::coinsText(reward));
    };
    return {.Title = fill(isRewarded ? pattern.TitleRewarded() : pattern.Title()),
            .Text = fill(isRewarded ? pattern.TextRewarded() : pattern.Text()),
            .AndroidGroupId = "transfer_group",
            .IOSThreadId = Config().GroupNotificationsInTreadsOnIos ? "transfer_" + record.Id : QString()};
}
}
