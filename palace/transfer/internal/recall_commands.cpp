/*
 * Turns a recall made during a palace visit into events and into changes of the stored transfers.
 * One command announces that a re-recall has begun, another registers the finished recall with the
 * transfer controller, and the third pays loci for a milestone. The first two pass the same
 * filter: the feature is on, the recall maps to a known room, and that room is unlocked.
 */
#include "palace/transfer/internal/recall_commands.h"
#include <algorithm>
#include "palace/transfer/transfer_event.h"

namespace palace {

// The room that a recall in the current palace counts for; null without one. The small version of the space palace stands for
// the first room of the whole one.
static const MemoryPalaceRoom* roomToCount(const IMemoryPalacesController& catalogue, const QString& recalled) {
    const auto& palace = catalogue.GetCurrentPalace();
    if (palace.Alias != "space_min") return catalogue.TryGetRoom(palace.Id, recalled);
    const auto& palaces = catalogue.Palaces();
    // The first palace with that alias is taken; without one, or if it has no rooms, the recall
    // counts for nothing.
    const auto whole = std::ranges::find(palaces, QString("space"), &MemoryPalaceData::Alias);
    return whole == palaces.end() || whole->Rooms.empty() ? nullptr : &whole->Rooms[0];
}

void DispatchTransferStartedEventCommand::Execute() {
    constexpr auto room = TransferType::MemoryPalaceRoom;
    if (!TransferController->FeatureEnabled()) return;
    const auto recalled = Visit->ActiveRecreateRoomAlias();
    const auto* counted = roomToCount(*MemoryPalacesController, recalled);
    if (!counted || !MemoryPalacesController->CheckRoomUnlocked(*counted)) return; // its end would not be told either
    const auto id = accounts::UserTransferInfo::GetTransferId(MemoryPalacesController->GetCurrentPalace().Id, recalled);
    if (TransferController->CanBeTransferred(room, id))
        Dispatcher->Dispatch(TransferPalacesEvent::TransferStarted, TransferController->GetTransfer(room, id));
}

void RegisterRoomTransferCommand::Execute(const QString& roomAlias) {
    using enum palace_engine::MemoryPalaceMode;
    constexpr auto room = TransferType::MemoryPalaceRoom;
    if (!TransferController->FeatureEnabled()) return Log.Debug("Transfer feature is disabled.");
    Log.Debug("Execute: {0}", roomAlias);
    const auto* counted = roomToCount(*MemoryPalacesController, roomAlias);
    if (!counted)
        return Log.Error("Execute: Error registering room transfer! palace: '{0}', room: '{1}'",
                         MemoryPalacesController->GetCurrentPalace().Alias, roomAlias);
    if (!MemoryPalacesController->CheckRoomUnlocked(*counted))
        return Log.Debug("The user has recalled {0} in a lesson, and doesn't own it", roomAlias);
    const auto id = accounts::UserTransferInfo::GetTransferId(counted->PalaceId, counted->Alias);
    // Taken before the registration, which replaces the stored milestone and time; the event
    // carries both states.
    const auto before = TransferController->GetTransfer(room, id);
    if (!TransferController->TryRegisterTransferAction(room, id)) return;
    // In other modes the recall is registered as well, only without this event.
    if (Visit->Mode() == Sequential || Visit->Mode() == SingleRoom)
        Dispatcher->Dispatch(TransferPalacesEvent::TransferFinished, before, TransferController->GetTransfer(room, id));
}

void TransferTryRewardLociCommand::Execute(TransferType type, const QString& id, const TransferMilestoneData* milestone) {
    Log.Debug("Trying to reward transfer: {0}, {1}", type, id);
    const auto* room = TransferPalacesController->TryGetRoom(id);
    if (!room) return Log.Error("ProcessLociRewardPalaceRoom. Cannot extract data from id '{0}'!", id);
    auto& node = UserDataController->LoadedData().Transfer;
    const auto* record = node.Find(type, id);
    if (!record) return Log.Error("No user transfer info found ({0}, {1})!", type, id);
    if (record->Rewards.contains(milestone->Id)) return Log.Debug("Reward was already claimed.");

    // Depends on the number of items the room has now; the resulting amount is stored with the
    // claim.
    const int amount = milestone->GetRoomLociReward(int(room->Items.size()));
    Log.Debug("Adding {0} loci.", amount);
    // The claim is recorded before the event goes out, because the transfer controller drops its
    // cached snapshot on that event. With the order turned round, a snapshot rebuilt by a listener
    // would lack the reward and stay in the cache.
    node.SetTransferRewardClaimed(type, id, milestone->Id, amount);
    LociController->AddLoci(amount);
    UserDataController->Save();
    Dispatcher->Dispatch(TransferEvent::StageLociClaimed, type, id, amount);
}
}
