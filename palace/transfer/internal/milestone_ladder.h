#pragma once
#include <span>
#include "palace/transfer/transfer_data.h"

namespace palace {

// A stretch of a transfer's future, from its first second up to, not including, its end.
struct TransferWindow {
    static constexpr qint64 Never = std::numeric_limits<qint64>::max();
    TransferStatus status;
    qint64 start, end;
    const TransferMilestoneData* milestone; // the one that a recall leads to
};

// The rules of re-recall, over a valid list of milestones. They need no clock and no user.
class MilestoneLadder {
public:
    MilestoneLadder() = default;
    explicit MilestoneLadder(std::span<const TransferMilestoneData> list) : milestones(list) {}

    const TransferMilestoneData* First() const { return milestones.empty() ? nullptr : &milestones.front(); }
    const TransferMilestoneData* Nearest(TransferMilestoneId id) const;
    const TransferMilestoneData* Next(TransferMilestoneId id) const;
    std::span<const TransferMilestoneData> OfLevel(TransferMilestoneLevel level) const;

    // All that lies ahead of a record if nothing is recalled: the wait, the transfer window, a recover window for each
    // milestone down to the second, and expiry. Nothing for one that is finished, or below the ladder.
    std::vector<TransferWindow> WindowsOf(const accounts::UserTransferInfo& record) const;
    TransferData SnapshotOf(const accounts::UserTransferInfo& record, qint64 now) const;

private:
    std::span<const TransferMilestoneData> milestones;
};
}
