/*
 * Answers when a transfer's status runs out, and turns transfers and levels into text. The end of
 * a status drives the order of the urgent list, the countdown on the card and the moment at which
 * the card asks again.
 */
#include "palace/transfer/transfer_data.h"
#include "engine/device/clock.h"
#include "engine/format.h"

namespace palace {

std::optional<qint64> TransferData::EndOfStatus() const {
    switch (Status) {
        case TransferStatus::PendingNextMilestone:
            return TransferStartTimestamp;
        case TransferStatus::PendingTransfer:
            return RecoverStartTimestamp;
        case TransferStatus::PendingRecover:
            return RecoverDeadlineTimestamp;
        default:
            // Unrecalled, expired and finished transfers stay as they are however long one waits,
            // so they have no end.
            return {};
    }
}

QString TransferData::ToString() const {
    return Format(
        "Type: {0}, Id: {1}, Status: {2}, MilestoneId: {3}, CurrentTransferFinishedTimestamp: {4}, TransferStartTimestamp: {5}, "
        "RecoverStartTimestamp: {6}, RecoverDeadlineTimestamp: {7}, HasClaimedRewardLoci: {8}, ClaimedRewardLoci: {9}",
        Type, Id, Status, MilestoneData ? MilestoneData->Id : TransferMilestoneId::None, CurrentTransferFinishedTimestamp,
        TransferStartTimestamp, RecoverStartTimestamp, RecoverDeadlineTimestamp, HasClaimedRewardLoci, ClaimedRewardLoci);
}

QString TransferExtensions::ConvertToString(TransferMilestoneLevel level) {
    // A level outside Level1 to Level3 gives an empty text, which a label can take as it is.
    return level >= TransferMilestoneLevel::Level1 && level <= TransferMilestoneLevel::Level3 ? Format("Level {0}", int(level)) : "";
}

qint64 transferNow() { return Clock::Now().toSecsSinceEpoch(); }
}
