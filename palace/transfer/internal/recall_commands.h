/*
 * Declares the commands that act on recalls and on reward claims, with a base that gives the two
 * recall commands the same four services. The commands keep no data between runs; their members
 * are injected services and, in two of them, a logger.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_dispatcher.h"
#include "learning/loci/loci_controller.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "palace_engine/current_visit.h"

// What a recall in a palace means for re-recall.
namespace palace {

// Ts are the arguments of Execute: none for the start event, the room's alias for the
// registration. The members are protected so that the derived commands can use them directly.
template <class... Ts> class RecallCommand : public Command<Ts...> {
protected:
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<ITransferController> TransferController{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<palace_engine::ICurrentVisit> Visit{this};
};

class DispatchTransferStartedEventCommand final : public RecallCommand<> {
    void Execute() override;
};

class RegisterRoomTransferCommand final : public RecallCommand<QString> {
    void Execute(const QString& roomAlias) override;

    Logger Log{this, LogLevel::Warning};
};

// Each milestone pays once in a transfer's life, however often it is reached.
class TransferTryRewardLociCommand final : public Command<TransferType, QString, const TransferMilestoneData*> {
    // The caller picks the milestone, which must not be null.
    void Execute(TransferType type, const QString& id, const TransferMilestoneData* milestone) override;

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<ITransferPalacesController> TransferPalacesController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<learning::ILociController> LociController{this};
};
}
