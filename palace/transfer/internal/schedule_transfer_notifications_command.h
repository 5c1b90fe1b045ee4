/*
 * Declares the command that turns stored transfers into reminders, with one object for one pass.
 * Execute drives AddWindow, which asks FaultOf and then Fill, and the time and the list of
 * reminders are the state they share.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/internal/milestone_ladder.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "services/config/config_controller.h"
#include "services/notifications/reminders.h"

namespace palace {

// A reminder for each of the configuration's templates in each window that lies ahead of each room. The badge counts the urgent rooms.
class ScheduleTransferNotificationsCommand final : public Command<> {
    void Execute() override;
    void AddWindow(const accounts::UserTransferInfo& record, const TransferWindow& window, bool isUrgent);
    const char* FaultOf(qint64 time, const TransferWindow& window, const QString& id) const; // why no reminder comes then; or null
    // Call it only after FaultOf has returned null for the same record, as the result of the room
    // lookup is dereferenced.
    services::Notification Fill(const records::TransferNotification& pattern, const accounts::UserTransferInfo& record,
                                const TransferWindow& window) const;
    const records::ConfigTransfer& Config() const { return ConfigController->Config().Transfer; }

    Logger Log{this, LogLevel::Warning};
    Inject<ITransferController> TransferController{this};
    Inject<ITransferPalacesController> TransferPalacesController{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::INotificationsController> NotificationsController{this};
    // Read once at construction, so that all timeouts count from the same second.
    const qint64 now = transferNow();
    // AddWindow appends to it and Execute does not clear it, so each run needs an object of its
    // own.
    std::vector<services::Reminder> reminders;
};
}
