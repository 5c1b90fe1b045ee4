#pragma once
#include "accounts/user_data/user_transfer.h"

namespace palace {
using records::TransferMilestoneData;
using records::TransferMilestoneId;
using records::TransferMilestoneLevel;
using records::TransferType;

enum class TransferStatus {
    NotPresent = -2, // never recalled
    Expired = -1,    // every window was missed: the next recall starts anew
    None = 0,
    PendingNextMilestone = 1, // the wait after a milestone
    PendingTransfer = 2,      // the window to the next milestone is open
    PendingRecover = 3,       // that was missed, and a milestone can be won back
    Finished = 4
};

// Where one transfer stands at one moment. Times are Unix seconds, or -1; milestones are the configuration's own.
struct TransferData {
    TransferType Type{};
    QString Id;
    TransferStatus Status = TransferStatus::NotPresent;
    const TransferMilestoneData* LastReachedMilestoneData = nullptr;
    const TransferMilestoneData* MilestoneData = nullptr; // what the status is about; null only with re-recall switched off
    qint64 CurrentTransferFinishedTimestamp = -1;
    qint64 TransferStartTimestamp = -1;
    qint64 RecoverStartTimestamp = -1; // also the end of the transfer window
    qint64 RecoverDeadlineTimestamp = -1;
    bool HasClaimedRewardLoci = false; // for MilestoneData
    int ClaimedRewardLoci = -1;

    bool IsUrgent() const { return Status == TransferStatus::PendingTransfer || Status == TransferStatus::PendingRecover; }
    bool IsUnstarted() const { return Status == TransferStatus::NotPresent || Status == TransferStatus::Expired; }
    std::optional<qint64> EndOfStatus() const; // the first second of the next one, if time alone brings one
    QString ToString() const;
};

struct TransferExtensions {
    static QString ConvertToString(TransferMilestoneLevel level);
};

qint64 transferNow(); // whole seconds: whoever counts towards a window counts with these
}
