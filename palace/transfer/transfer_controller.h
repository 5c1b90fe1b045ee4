#pragma once
#include <span>
#include "palace/transfer/transfer_data.h"

namespace palace {

// Re-recall: going through a palace's rooms again when they are due. Switched off, it has no transfers and no milestones.
class ITransferController {
public:
    virtual ~ITransferController() = default;
    virtual bool FeatureEnabled() const = 0;
    virtual qint64 UpdateCheckValue() const = 0; // grows whenever an answer of GetTransfer is new
    virtual void Initialize() = 0;               // for each user that is loaded
    virtual void DeleteAllTransfers() = 0;
    // A correct recall. It counts if the transfer can be transferred now.
    virtual bool TryRegisterTransferAction(TransferType type, const QString& id) = 0;
    virtual bool CanBeTransferred(TransferType type, const QString& id) = 0;
    virtual TransferData GetTransfer(TransferType type, const QString& id) = 0;
    virtual std::vector<TransferData> GetTransfers(TransferType type) = 0; // those that were ever recalled

    virtual std::span<const TransferMilestoneData> GetMilestonesByLevel(TransferMilestoneLevel level) const = 0;
    virtual const TransferMilestoneData* GetNearestMilestoneData(TransferMilestoneId milestone) const = 0; // at or below it; or null
    virtual const TransferMilestoneData* TryGetNextMilestoneData(TransferMilestoneId milestone) const = 0; // null after the last
};
}
