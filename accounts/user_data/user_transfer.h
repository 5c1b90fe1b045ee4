#pragma once
#include <map>
#include "accounts/user_data/user_data_node.h"
#include "records/config/config_transfer.h"

namespace accounts {
using records::TransferMilestoneId;
using records::TransferType;

// One thing that is recalled again at growing intervals.
struct UserTransferInfo {
    TransferType Type{};
    QString Id;
    TransferMilestoneId MilestoneId{};
    qint64 MilestoneReachedTimestamp = 0;
    std::map<TransferMilestoneId, int> Rewards; // the loci claimed

    static UserTransferInfo New(TransferType type, const QString& id, TransferMilestoneId milestoneId, qint64 milestoneReachedTimestamp);

    struct RoomIds {
        int palaceId;
        QString roomAlias;
    };
    static QString GetTransferId(int palaceId, const QString& roomAlias);
    static std::optional<RoomIds> TryGetRoomIds(const QString& id);

    // Each says whether it changed something.
    bool TrySetMilestone(TransferMilestoneId milestone);
    bool TrySetTimestampLastInteraction(qint64 value);
    bool TrySetRewardClaimed(TransferMilestoneId milestone, int amount);

    void Members(records::Fields& f);
};

// A transfer is known by its type and id together.
class UserTransfer final : public UserDataNode {
public:
    const std::vector<UserTransferInfo>& Transfers() const { return transfers; }
    const UserTransferInfo* Find(TransferType type, const QString& id) const; // or null
    void AddTransfer(const UserTransferInfo& info);                           // throws for a known one
    bool TryClear();                                                          // whether there were any
    // These throw for an unknown one.
    void SetTransferMilestone(TransferType type, const QString& id, TransferMilestoneId milestone, qint64 timestamp);
    void SetTransferRewardClaimed(TransferType type, const QString& id, TransferMilestoneId milestone, int amount);

    const char* DtoKey() const override { return "transfer"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    UserTransferInfo* FindToChange(TransferType type, const QString& id) { return const_cast<UserTransferInfo*>(Find(type, id)); }
    std::vector<UserTransferInfo> transfers;
};
}
