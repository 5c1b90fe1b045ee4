#include "palace/transfer/internal/recall_commands.h"
#include <algorithm>
#include "palace/transfer/transfer_event.h"

namespace palace {

void DispatchTransferStartedEventCommand::Execute() {
    constexpr auto room = TransferType::MemoryPalaceRoom;
    if (!TransferController->FeatureEnabled()) return;
    const auto id =
        accounts::UserTransferInfo::GetTransferId(MemoryPalacesController->GetCurrentPalace().Id, Visit->ActiveRecreateRoomAlias());
    if (TransferController->CanBeTransferred(room, id))
        Dispatcher->Dispatch(TransferPalacesEvent::TransferStarted, TransferController->GetTransfer(room, id));
}

void RegisterRoomTransferCommand::Execute(const QString& roomAlias) {
    using enum palace_engine::MemoryPalaceMode;
    constexpr auto room = TransferType::MemoryPalaceRoom;
    if (!TransferController->FeatureEnabled()) return Log.Debug("Transfer feature is disabled.");
    Log.Debug("Execute: {0}", roomAlias);
    const auto [palace, alias] = CountsFor(roomAlias);
    if (!palace || alias.isEmpty())
        return Log.Error("Execute: Error registering room transfer! palace: '{0}', room: '{1}'", palace ? palace->Alias : QString(), alias);
    if (!MemoryPalacesController->CheckRoomUnlocked(MemoryPalacesController->GetRoom(palace->Id, alias)))
        return Log.Debug("The user has recalled {0} in a lesson, and doesn't own it", alias);
    const auto id = accounts::UserTransferInfo::GetTransferId(palace->Id, alias);
    const auto before = TransferController->GetTransfer(room, id);
    if (!TransferController->TryRegisterTransferAction(room, id)) return;
    if (Visit->Mode() == Sequential || Visit->Mode() == SingleRoom)
        Dispatcher->Dispatch(TransferPalacesEvent::TransferFinished, before, TransferController->GetTransfer(room, id));
}

// The small version of the space palace stands for the first room of the whole one.
std::pair<const MemoryPalaceData*, QString> RegisterRoomTransferCommand::CountsFor(const QString& roomAlias) const {
    const auto& palace = MemoryPalacesController->GetCurrentPalace();
    if (palace.Alias != "space_min") return {&palace, roomAlias};
    Log.Debug("Execute: minified space palace case");
    const auto& palaces = MemoryPalacesController->Palaces();
    const auto whole = std::ranges::find(palaces, QString("space"), &MemoryPalaceData::Alias);
    if (whole == palaces.end()) return {};
    return {&*whole, whole->Rooms.empty() ? QString() : whole->Rooms[0].Alias};
}

void TransferTryRewardLociCommand::Execute(TransferType type, const QString& id, const TransferMilestoneData* milestone) {
    Log.Debug("Trying to reward transfer: {0}, {1}", type, id);
    const auto* room = TransferPalacesController->TryGetRoom(id);
    if (!room) return Log.Error("ProcessLociRewardPalaceRoom. Cannot extract data from id '{0}'!", id);
    auto& node = UserDataController->LoadedData().Transfer;
    const auto* record = node.Find(type, id);
    if (!record) return Log.Error("No user transfer info found ({0}, {1})!", type, id);
    if (record->Rewards.contains(milestone->Id)) return Log.Debug("Reward was already claimed.");

    const int amount = milestone->GetRoomLociReward(int(room->Items.size()));
    Log.Debug("Adding {0} loci.", amount);
    node.SetTransferRewardClaimed(type, id, milestone->Id, amount);
    LociController->AddLoci(amount);
    UserDataController->Save();
    Dispatcher->Dispatch(TransferEvent::StageLociClaimed, type, id, amount);
}
}
