/*
 * Works out where a transfer stands from the milestone it has reached and the time it got there,
 * using binary searches over a list sorted by id. WindowsOf lays the rest of the transfer out as
 * back-to-back windows of time, and SnapshotOf picks the one still open at the given time and
 * turns it into dates, a milestone and a reward state. Nothing is stored here, so the answer
 * depends on the list, the record and the time alone.
 */
#include "palace/transfer/internal/milestone_ladder.h"
#include <algorithm>

namespace palace {

// With ids 10, 20 and 30, an id of 25 gives 20 and an id of 5 gives null.
const TransferMilestoneData* MilestoneLadder::Nearest(TransferMilestoneId id) const {
    const auto above = std::ranges::upper_bound(milestones, id, {}, &TransferMilestoneData::Id);
    return above == milestones.begin() ? nullptr : &*std::prev(above);
}

const TransferMilestoneData* MilestoneLadder::Next(TransferMilestoneId id) const {
    const auto above = std::ranges::upper_bound(milestones, id, {}, &TransferMilestoneData::Id);
    return above == milestones.end() ? nullptr : &*above;
}

std::span<const TransferMilestoneData> MilestoneLadder::OfLevel(TransferMilestoneLevel level) const {
    return std::ranges::equal_range(milestones, level, {}, &TransferMilestoneData::Level);
}

std::vector<TransferWindow> MilestoneLadder::WindowsOf(const accounts::UserTransferInfo& record) const {
    const auto *reached = Nearest(record.MilestoneId), *next = Next(record.MilestoneId);
    if (!reached || !next) return {};
    std::vector<TransferWindow> windows;
    qint64 start = record.MilestoneReachedTimestamp;
    const auto add = [&](TransferStatus status, qint64 length, const TransferMilestoneData* milestone) {
        // Tested by subtraction, as start + length could overflow; a window that would pass Never
        // ends there.
        const qint64 end = start > TransferWindow::Never - length ? TransferWindow::Never : start + length;
        windows.push_back({status, std::exchange(start, end), end, milestone});
    };
    // Take the second of three milestones, reached at 1000, with a wait of 100, a transfer window
    // of 50 and a recover window of 30: the wait ends at 1100, the transfer window at 1150, the
    // recover window at 1180, and then it is expired. A record at the first milestone gets no
    // recover window.
    add(TransferStatus::PendingNextMilestone, reached->Duration, next);
    add(TransferStatus::PendingTransfer, next->TimeWindowTransfer, next);
    for (const auto* lower = reached; lower != First(); --lower) add(TransferStatus::PendingRecover, lower->TimeWindowRecover, lower);
    windows.push_back({TransferStatus::Expired, start, TransferWindow::Never, First()});
    return windows;
}

// The ladder must not be empty, since its last milestone is read.
TransferData MilestoneLadder::SnapshotOf(const accounts::UserTransferInfo& record, qint64 now) const {
    const auto* reached = Nearest(record.MilestoneId);
    TransferData data{record.Type, record.Id, TransferStatus::Expired, reached, First()};
    const auto windows = WindowsOf(record);
    // The windows touch and come in order, so the first one that ends after now is the current
    // one.
    const auto current = std::ranges::find_if(windows, [=](const TransferWindow& window) { return now < window.end; });
    if (reached == &milestones.back()) {
        data.Status = TransferStatus::Finished;
        data.MilestoneData = reached;
        data.CurrentTransferFinishedTimestamp = record.MilestoneReachedTimestamp;
    } else if (current != windows.end()) {
        data.Status = current->status;
        data.MilestoneData = current->milestone;
    }

    // During the wait the window names the milestone ahead, but the snapshot shows the one
    // reached, so the reward below is looked up for that one.
    if (data.Status == TransferStatus::PendingNextMilestone) {
        data.MilestoneData = reached;
        data.CurrentTransferFinishedTimestamp = current->start;
        data.TransferStartTimestamp = current->end;
    } else if (data.Status == TransferStatus::PendingTransfer) {
        data.CurrentTransferFinishedTimestamp = record.MilestoneReachedTimestamp;
        data.TransferStartTimestamp = current->start;
        data.RecoverStartTimestamp = current->end;
        data.RecoverDeadlineTimestamp = current->end + current->milestone->TimeWindowRecover;
    } else if (data.Status == TransferStatus::PendingRecover) {
        data.RecoverStartTimestamp = current->start;
        data.RecoverDeadlineTimestamp = current->end;
    }

    const auto paid = record.Rewards.find(data.MilestoneData->Id);
    data.HasClaimedRewardLoci = paid != record.Rewards.end();
    data.ClaimedRewardLoci = data.HasClaimedRewardLoci ? paid->second : 0;
    return data;
}
}
