/*
 * Keeps the lists of room transfers that the app shows, and rebuilds them only when the transfer
 * controller's check value has moved. A rebuild drops finished transfers and those without a room,
 * adds the next unrecalled room of each active palace, then splits the result into urgent and
 * upcoming. Entries pass TryGetRoom on their way in, and the sorting relies on that. How a
 * transfer is played is worked out apart from the lists, from its milestone and the configuration.
 */
#include "palace/transfer/internal/transfer_palaces_controller.h"
#include <algorithm>

namespace palace {

void TransferPalacesController::Initialize() {
    // Marks the lists as not built, so that those of the user before are not returned.
    lastSeen = -1;
    GetAllTransfers();
}

const MemoryPalaceRoom* TransferPalacesController::TryGetRoom(const QString& transferId) const {
    const auto ids = accounts::UserTransferInfo::TryGetRoomIds(transferId);
    return ids ? MemoryPalacesController->TryGetRoom(ids->palaceId, ids->roomAlias) : nullptr;
}

const TransferLists& TransferPalacesController::GetAllTransfers() {
    // Asked before the comparison, so that a rise of the check value caused by the asking is
    // noticed in this same call.
    auto stored = TransferController->GetTransfers(TransferType::MemoryPalaceRoom);
    if (TransferController->UpdateCheckValue() == lastSeen) return lists;

    Log.Debug("TryRecalculateQueries: recalculating!");
    std::erase_if(stored, [this](const TransferData& t) { return t.Status == TransferStatus::Finished || !TryGetRoom(t.Id); });
    // Assigning a fresh object also empties urgent and upcoming, to which SortOut only appends.
    lists = {.all = std::move(stored)};
    if (TransferController->FeatureEnabled())
        for (const auto& palace : MemoryPalacesController->Palaces())
            if (palace.Status == records::MemoryPalaceStatus::ACTIVE) AddNextRoomOf(palace);
    SortOut();
    lastSeen = TransferController->UpdateCheckValue(); // asking for the next rooms has raised it
    return lists;
}

// A room that has a record is listed already, or finished.
void TransferPalacesController::AddNextRoomOf(const MemoryPalaceData& palace) {
    for (const auto& room : palace.Rooms) {
        const auto id = accounts::UserTransferInfo::GetTransferId(palace.Id, room.Alias);
        const auto transfer = TransferController->GetTransfer(TransferType::MemoryPalaceRoom, id);
        // The first unrecalled room ends the search: with rooms 1 and 3 recorded, room 2 is added
        // and room 4 is not.
        if (transfer.Status == TransferStatus::NotPresent && TryGetRoom(id)) return lists.all.push_back(transfer);
    }
}

void TransferPalacesController::SortOut() {
    for (const auto& transfer : lists.all) (transfer.IsUrgent() ? lists.urgent : lists.upcoming).push_back(transfer);
    // false sorts before true, so recoveries lead: one that ends at 500 comes before transfers
    // that end at 200 and 300.
    std::ranges::stable_sort(lists.urgent, {},
                             [](const TransferData& t) { return std::pair(t.Status != TransferStatus::PendingRecover, t.EndOfStatus()); });
    std::ranges::stable_sort(lists.upcoming, {}, [this](const TransferData& t) {
        const auto* room = TryGetRoom(t.Id);
        return std::pair(room->PalaceId, room->Index);
    });
}

palace_engine::MemoryPalaceModeInfo TransferPalacesController::GetTransferModeInfo(const TransferData& data) const {
    using palace_engine::MemoryPalaceMode;
    const auto alias = accounts::UserTransferInfo::TryGetRoomIds(data.Id).value().roomAlias;
    const auto& config = ConfigController->Config().MemoryPalaces;
    // Needs a transfer that was read with re-recall switched on; otherwise MilestoneData is null.
    const auto& milestone = *data.MilestoneData;
    palace_engine::MemoryPalaceModeInfo info(milestone.AllowObservation ? MemoryPalaceMode::Sequential : MemoryPalaceMode::SingleRoom);
    info.SetMovePlayerOnModeSwitch(!config.NoPlayerTeleportWhenPossible)
        .SetObservationTimeScaleFactor(float(config.DefaultObservationTimeScaleFactor))
        .SetPalaceIndexing(false);
    if (!milestone.AllowObservation) return info.SetStartRoom(alias);

    info.SetSpecificSequentialRooms({alias});
    // The factor of 1 keeps the configured default from scaling these seconds. A factor override
    // below still replaces it.
    if (milestone.OverrideObservationTime) info.SetObservationTimeScaleFactor(1).SetObservationTime(milestone.ObservationTimeSeconds);
    if (milestone.OverrideObservationTimeScaleFactor && milestone.ObservationTimeScaleFactor > 0)
        info.SetObservationTimeScaleFactor(float(milestone.ObservationTimeScaleFactor));
    return info;
}
}
