/*
 * Answers what state a transfer is in, records successful recalls and keeps computed snapshots
 * until they go stale. A query takes the cached snapshot if it still holds, or else builds one
 * from the user's record through the ladder. Registering a recall writes the record, saves,
 * rebuilds the snapshot and then tells the listeners. Initialize must have accepted a
 * configuration first; until then nothing can be registered.
 */
#include "palace/transfer/internal/transfer_controller.h"
#include "palace/transfer/transfer_event.h"

namespace palace {

// The reward is recorded after the snapshot of its milestone is made. This listener is older than any that reads it.
void TransferController::PostConstruct() {
    Dispatcher->AddListener(TransferEvent::StageLociClaimed,
                            {this, [this](TransferType type, const QString& id, int) { Forget(type, id); }});
    const auto forgetAll = [this] {
        cache.clear();
        ++updateCheckValue;
    };
    Dispatcher->AddListener(accounts::UserDataEvent::Overtaken, {this, forgetAll});
}

void TransferController::Initialize() {
    if (!ConfigController->IsLoaded()) throw std::logic_error("Attempt to initialize Transfer before config loading");
    const auto& config = ConfigController->Config().Transfer;
    // Emptied first, so that each early return below leaves the feature disabled. The cached
    // snapshots go too, as they point to milestones of the earlier list.
    ladder = {};
    cache.clear();
    ++updateCheckValue;
    if (config.EnabledTransfers == TransferType{}) return;
    if (const auto fault = config.FaultInMilestones(); !fault.isEmpty())
        return Log.Error("Transfer config is invalid. Feature is disabled. Message: {0}!", fault);
    // The ladder only views the list, which must stay in place for as long as the ladder is used.
    ladder = MilestoneLadder(config.Milestones);
}

TransferData TransferController::GetTransfer(TransferType type, const QString& id) {
    Log.Debug("GetTransfer: {0}, {1}", type, id);
    TransferData data{.Type = type, .Id = id, .MilestoneData = ladder.First()};
    if (!HasTransfers()) return data;

    const qint64 now = transferNow();
    const auto kept = cache.find({type, id});
    const bool holds = kept != cache.end() && now >= kept->second.madeAt && now < kept->second.TimestampUpdate;
    Log.Debug("GetTransferDataFromUserInfo: {0}. {1}", id,
              holds                 ? "Returning calculated value."
              : kept != cache.end() ? "Time to update the old value."
                                    : "Adding new entry to the dictionary.");
    if (holds) return kept->second.data;

    if (const auto* stored = Node().Find(type, id)) {
        // One that lies further ahead than its wait is due. The clock was wrong then, and would keep the room closed for as long; or it
        // is wrong now: so nothing is written.
        auto record = *stored;
        // With a wait of 100 and now at 1000, a record dated 1500 is moved to 900 in this copy:
        // its wait ends at 1000, so it is due at once. One dated 1080 is only 80 ahead and is left
        // alone.
        if (const auto* reached = ladder.Nearest(record.MilestoneId); reached && record.MilestoneReachedTimestamp - now > reached->Duration)
            record.MilestoneReachedTimestamp = now - reached->Duration;
        data = ladder.SnapshotOf(record, now);
    }
    // An id without a record is cached as well, and a status without an end holds until its entry
    // is dropped. The counter rises with each snapshot built, not with answers from the cache.
    cache[{type, id}] = {data, now, data.EndOfStatus().value_or(TransferWindow::Never)};
    ++updateCheckValue;
    return data;
}

std::vector<TransferData> TransferController::GetTransfers(TransferType type) {
    Log.Debug("GetTransfers: {0}", type);
    std::vector<TransferData> transfers;
    if (!HasTransfers()) return transfers;
    for (const auto& record : Node().Transfers())
        if (record.Type == type) transfers.push_back(GetTransfer(type, record.Id));
    return transfers;
}

std::optional<TransferData> TransferController::CanBeTransferredImpl(TransferType type, const QString& id) {
    Log.Debug("CanBeTransferredImpl: {0}, {1}", type, id);
    if (!HasTransfers()) {
        Log.Debug("CanBeTransferredImpl: feature is disabled");
        return {};
    }
    const auto transfer = GetTransfer(type, id);
    const bool can = transfer.IsUrgent() || transfer.IsUnstarted();
    Log.Debug(can ? "CanBeTransferredImpl: The status is '{0}'. Can be transferred"
                  : "CanBeTransferredImpl: transfer cannot be completed. The status is: {0}",
              transfer.Status);
    return can ? std::optional(transfer) : std::nullopt;
}

bool TransferController::TryRegisterTransferAction(TransferType type, const QString& id) {
    Log.Debug("RegisterTransferAction: {0}, {1}", type, id);
    const auto before = CanBeTransferredImpl(type, id); // once: the next second may be another window's
    if (!before) return false;

    // The snapshot's milestone is the one to write: the next one in a transfer window, the reached
    // one or a lower one in a recover window, and the first one for a new id.
    if (before->Status == TransferStatus::NotPresent)
        Node().AddTransfer(accounts::UserTransferInfo::New(type, id, before->MilestoneData->Id, transferNow()));
    else
        Node().SetTransferMilestone(type, id, before->MilestoneData->Id, transferNow());
    UserDataController->Save();
    // By its time alone the old snapshot could still hold, so it is dropped and rebuilt before the
    // event, and listeners see the new state.
    Forget(type, id);
    GetTransfer(type, id);
    Dispatcher->Dispatch(TransferEvent::TransferStageCompleteSuccess, type, id, before->MilestoneData);
    return true;
}

void TransferController::DeleteAllTransfers() {
    Log.Debug("DeleteAllTransfers");
    // Saved only if something was removed; the cache is cleared in either case, since it also
    // keeps ids without a record.
    if (Node().TryClear()) UserDataController->Save();
    cache.clear();
    ++updateCheckValue;
}
}
