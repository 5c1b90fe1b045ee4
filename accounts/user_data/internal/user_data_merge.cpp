#include "accounts/user_data/internal/user_data_merge.h"
#include <algorithm>
#include "accounts/user_data/user_data.h"
#include "accounts/user_data/user_data_serializer.h"
#include "engine_layer/logger.h"
#include "records/config/config.h"

namespace accounts {
namespace {

// False unless both sides have changed the node.
template <class Node> bool mergeNode(const Node& node, const UserDataSides& sides, DocumentFields& merged) {
    const auto base = node.TextIn(sides.base), ours = node.TextIn(sides.ours), theirs = node.TextIn(sides.theirs);
    if (!ours || ours == base) return false;
    merged[node.DtoKey()] = *ours;
    if (!theirs || theirs == base) return false;
    try {
        const auto read = [](const auto& text) { return text ? UserDataSerializer::Deserialize<Node>(*text) : Node(); };
        const auto& [older, newer] = sides.oursAreNewer ? std::tie(theirs, ours) : std::tie(ours, theirs);
        Node both = records::merge(read(base), read(older), read(newer));
        if constexpr (requires { both.TidyMerged(); }) both.TidyMerged();
        merged[node.DtoKey()] = UserDataSerializer::Serialize(both);
        return true;
    } catch (const std::exception& fault) {
        LogProvider::GetLog<UserData>(LogLevel::Warning).Error("\"{0}\" cannot be merged: {1}", node.DtoKey(), fault);
        merged[node.DtoKey()] = *theirs;
        return false;
    }
}

// What the other nodes say of the account's loci: how many came for what. What they were spent on counts below zero.
std::map<QString, int> paymentsIn(const DocumentFields& fields, const records::Config* config) {
    const UserData data = UserData::FromDictionary(fields, nullptr, nullptr);
    std::map<QString, int> payments;
    if (data.RateApp.Rewarded()) payments["rating"] = data.RateApp.RewardLoci();
    for (const UserStreakEntry& day : data.Streaks.StreakEntries())
        payments[QString("day %1 %2").arg(day.Day()).arg(int(day.Type))] = day.Reward - day.RepairCost;
    for (const UserTransferInfo& transfer : data.Transfer.Transfers())
        for (const auto& [milestone, loci] : transfer.Rewards)
            payments[QString("recall %1 %2 %3").arg(int(transfer.Type)).arg(transfer.Id).arg(int(milestone))] = loci;
    if (!config) return payments;
    for (const UserPalaceInfo& info : data.Palaces.Infos())
        for (const records::MemoryPalaceData& palace : config->MemoryPalaces.Palaces)
            for (const records::MemoryPalaceRoom& room : palace.Rooms)
                if (palace.Id == info.PalaceId && std::ranges::count(info.UnlockedRoomsAliases, room.Alias) > 0)
                    payments[QString("room %1 %2").arg(palace.Id).arg(room.Alias)] = -room.Price();
    return payments;
}
}

DocumentFields mergeUserData(const UserDataSides& sides, const records::Config* config) {
    DocumentFields merged = sides.theirs;
    const bool bothChangedTheAccount = std::apply(
        [&](const auto& account, const auto&... others) {
            (mergeNode(others, sides, merged), ...);
            return mergeNode(account, sides, merged);
        },
        UserData().Nodes());
    if (!bothChangedTheAccount) return merged;

    auto account = UserDataSerializer::Deserialize<UserAccount>(merged["account"]);
    // Hearts go with their time: an old loss beside a newer time would have to be waited out once more.
    const auto accountIn = [](const DocumentFields& side) { return UserDataSerializer::Deserialize<UserAccount>(side.at("account")); };
    const auto mine = accountIn(sides.ours), others = accountIn(sides.theirs);
    if (mine.HeartsChangedTimestamp() != others.HeartsChangedTimestamp()) {
        const auto& later = mine.HeartsChangedTimestamp() > others.HeartsChangedTimestamp() ? mine : others;
        account.GrowHearts(later.Hearts(), later.HeartsChangedTimestamp());
    }

    // A day, a milestone or a room that both have claimed since is one in the merged document, and is paid once.
    const auto before = paymentsIn(sides.base, config), ours = paymentsIn(sides.ours, config);
    for (const auto& [reason, loci] : paymentsIn(sides.theirs, config)) {
        if (before.contains(reason) || !ours.contains(reason)) continue;
        loci > 0 ? account.LociAdd(-loci) : account.LociSpend(loci);
    }
    merged["account"] = UserDataSerializer::Serialize(account);
    return merged;
}
}
