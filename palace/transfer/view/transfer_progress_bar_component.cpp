/*
 * Passes a transfer's progress to the bar's item as properties. SetData sets what holds for a
 * whole snapshot, the names of the level's milestones and the current one. UpdateRealtimeSegments
 * sets what moves with the clock, and works only from its arguments.
 */
#include "palace/transfer/view/transfer_progress_bar_component.h"
#include <algorithm>

namespace palace {

void TransferProgressBarComponent::SetData(const TransferData& transfer, std::span<const TransferMilestoneData> level) {
    const auto current = std::ranges::find(level, transfer.MilestoneData->Id, &TransferMilestoneData::Id);
    // The milestone has to belong to the given level, since the bar marks its position there,
    // counted from 0.
    if (current == level.end()) throw std::logic_error("Milestone data index wasn't found!");
    QStringList names;
    for (const auto& milestone : level) names << milestone.Name;
    Item().SetProperty("names", names);
    Item().SetProperty("current", int(current - level.begin()));
}

void TransferProgressBarComponent::UpdateRealtimeSegments(const TransferData& transfer, const records::TransferUITimeouts& timeouts,
                                                          qint64 now) {
    QString mood = transfer.IsUnstarted() ? "reward" : "right";
    bool isWarning = false;
    double waited = 0;
    if (transfer.Status == TransferStatus::PendingRecover) {
        mood = "wrong";
        isWarning = true;
    } else if (transfer.Status == TransferStatus::PendingTransfer) {
        const qint64 left = transfer.RecoverStartTimestamp - now;
        // Mood and warning have thresholds of their own, so either can change before the other.
        mood = left > timeouts.BarPendingTransferRedThreshold ? "reward" : "wrong";
        isWarning = left <= timeouts.BarPendingTransferWarningThreshold;
    } else if (transfer.Status == TransferStatus::PendingNextMilestone) {
        const qint64 since = transfer.CurrentTransferFinishedTimestamp;
        // Finished at 1000 and open from 3000, the share at 1500 is 500 / 2000 = 0.25. The clamp
        // keeps it within the bar if now lies outside the wait.
        waited = std::clamp(double(now - since) / double(transfer.TransferStartTimestamp - since), 0., 1.);
    }
    Item().SetProperty("mood", mood);
    Item().SetProperty("warning", isWarning);
    Item().SetProperty("waited", waited);
}
}
