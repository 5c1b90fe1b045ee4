/*
 * Declares the transfer controller, which joins the milestone rules, the user's records and a
 * cache of snapshots. The check whether a recall counts, the list of transfers and the
 * registration all rest on GetTransfer, so they share its cache and its handling of a wrong clock.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "palace/transfer/internal/milestone_ladder.h"
#include "palace/transfer/transfer_controller.h"
#include "services/config/config_controller.h"

namespace palace {

class TransferController final : public Object, public ITransferController {
public:
    // True exactly while the ladder has a milestone, so there is no separate flag to keep in step.
    bool FeatureEnabled() const override { return ladder.First(); }
    // Meant to be compared for a change. Time alone does not raise it: a status that has ended
    // shows here only once a query rebuilds the snapshot.
    qint64 UpdateCheckValue() const override { return updateCheckValue; }
    void Initialize() override;
    void DeleteAllTransfers() override;
    bool TryRegisterTransferAction(TransferType type, const QString& id) override;
    bool CanBeTransferred(TransferType type, const QString& id) override { return CanBeTransferredImpl(type, id).has_value(); }
    TransferData GetTransfer(TransferType type, const QString& id) override;
    std::vector<TransferData> GetTransfers(TransferType type) override;
    std::span<const TransferMilestoneData> GetMilestonesByLevel(TransferMilestoneLevel level) const override {
        return ladder.OfLevel(level);
    }
    // The pointer leads into the configured list and is null for an id below the first milestone.
    const TransferMilestoneData* GetNearestMilestoneData(TransferMilestoneId id) const override { return ladder.Nearest(id); }
    const TransferMilestoneData* TryGetNextMilestoneData(TransferMilestoneId id) const override { return ladder.Next(id); }

private:
    // A snapshot holds from the second it was made in until its status ends: the clock may also be set back.
    struct TransferDataWithTimestamp {
        TransferData data;
        // TimestampUpdate is exclusive: at that very second the snapshot is rebuilt.
        qint64 madeAt, TimestampUpdate;
    };

    void PostConstruct() override;
    std::optional<TransferData> CanBeTransferredImpl(TransferType type, const QString& id); // the transfer, if it can
    // Leaves the counter alone; the next GetTransfer that rebuilds the snapshot raises it.
    void Forget(TransferType type, const QString& id) { cache.erase({type, id}); }
    // The queries check this before they touch Node(), which reads the loaded user data.
    bool HasTransfers() const { return FeatureEnabled() && UserDataController->IsLoaded(); }
    accounts::UserTransfer& Node() const { return UserDataController->LoadedData().Transfer; }

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    MilestoneLadder ladder;
    std::map<std::pair<TransferType, QString>, TransferDataWithTimestamp> cache;
    qint64 updateCheckValue = 0;
};
}
