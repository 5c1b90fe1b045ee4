#include "accounts/user_data/user_transfer.h"
#include <QStringList>
#include <algorithm>

namespace accounts {

UserTransferInfo UserTransferInfo::New(TransferType type, const QString& id, TransferMilestoneId milestoneId,
                                       qint64 milestoneReachedTimestamp) {
    return {type, id, milestoneId, milestoneReachedTimestamp};
}

QString UserTransferInfo::GetTransferId(int palaceId, const QString& roomAlias) { return QString::number(palaceId) + u'#' + roomAlias; }

std::optional<UserTransferInfo::RoomIds> UserTransferInfo::TryGetRoomIds(const QString& id) {
    const QStringList parts = id.split(u'#');
    bool isNumber = false;
    const int palaceId = parts.first().toInt(&isNumber);
    if (parts.size() != 2 || !isNumber) return std::nullopt;
    return RoomIds{palaceId, parts.last()};
}

bool UserTransferInfo::TrySetMilestone(TransferMilestoneId milestone) { return std::exchange(MilestoneId, milestone) != milestone; }

bool UserTransferInfo::TrySetTimestampLastInteraction(qint64 value) { return std::exchange(MilestoneReachedTimestamp, value) != value; }

bool UserTransferInfo::TrySetRewardClaimed(TransferMilestoneId milestone, int amount) {
    if (Rewards.contains(milestone) && Rewards[milestone] == amount) return false;
    Rewards[milestone] = amount;
    return true;
}

void UserTransferInfo::Members(records::Fields& f) {
    f("a", Type, records::Merge::Key);
    f("b", Id, records::Merge::Key);
    f("c", MilestoneId);
    f("d", MilestoneReachedTimestamp);
    f("e", Rewards);
}

void UserTransfer::AddTransfer(const UserTransferInfo& info) {
    if (Find(info.Type, info.Id)) throw std::invalid_argument("Attempt to add already existing transfer");
    transfers.push_back(info);
    SetDirty();
}

bool UserTransfer::TryClear() {
    if (transfers.empty()) return false;
    transfers.clear();
    SetDirty();
    return true;
}

void UserTransfer::SetTransferMilestone(TransferType type, const QString& id, TransferMilestoneId milestone, qint64 timestamp) {
    UserTransferInfo* info = FindToChange(type, id);
    if (!info) throw std::invalid_argument("Transfer not found during milestone update");
    if (info->TrySetMilestone(milestone)) SetDirty();
    if (info->TrySetTimestampLastInteraction(timestamp)) SetDirty();
}

void UserTransfer::SetTransferRewardClaimed(TransferType type, const QString& id, TransferMilestoneId milestone, int amount) {
    UserTransferInfo* info = FindToChange(type, id);
    if (!info) throw std::invalid_argument("Transfer not found during reward state update");
    if (info->TrySetRewardClaimed(milestone, amount)) SetDirty();
}

const UserTransferInfo* UserTransfer::Find(TransferType type, const QString& id) const {
    const auto found = std::ranges::find_if(transfers, [&](const UserTransferInfo& info) { return info.Type == type && info.Id == id; });
    return found == transfers.end() ? nullptr : &*found;
}

QJsonValue UserTransfer::ToJson() const { return records::toJson(*this); }

void UserTransfer::Members(records::Fields& f) { f("a", transfers); }
}
