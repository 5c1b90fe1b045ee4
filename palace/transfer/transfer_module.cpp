/*
 * Wires the transfer feature together: controllers to their interfaces, events to commands, and
 * views to mediators. The engine's events for a recreated room lead to the command that registers
 * a recall, and a completed stage leads on to the one for the reward. Conditions on the bindings
 * decide at the time of the event whether a command runs.
 */
#include "palace/transfer/transfer_module.h"
#include "engine_layer/app_controller.h"
#include "palace/transfer/internal/recall_commands.h"
#include "palace/transfer/internal/schedule_transfer_notifications_command.h"
#include "palace/transfer/internal/transfer_controller.h"
#include "palace/transfer/internal/transfer_palaces_controller.h"
#include "palace/transfer/transfer_event.h"
#include "palace/transfer/view/transfer_popups.h"
#include "palace/transfer/view/transfer_screen.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace {

void TransferModule::PostConstruct() {
    InjectionBinder->Bind<ITransferController, TransferController>().ConstructOnStart();
    InjectionBinder->Bind<ITransferPalacesController, TransferPalacesController>();
    CommandBinder->Bind(TransferEvent::TransferStageCompleteSuccess).To<TransferTryRewardLociCommand>();
    // The event carries true for a pause and false for the return, and only the pause schedules
    // notifications.
    CommandBinder->Bind(::AppEvent::Pause).TriggerCondition([](bool paused) { return paused; }).To<ScheduleTransferNotificationsCommand>();
    BindRecalls();
    BindViews();
}

void TransferModule::BindRecalls() {
    using Engine = palace_engine::MemoryPalaceEngineEvent;
    using palace_engine::MemoryPalaceMode;
    // Single room, sequential and entire palace each report a recreated room with an event of
    // their own; all three end in the same command.
    CommandBinder->Bind(Engine::RecreateSingleRoomComplete).To<RegisterRoomTransferCommand>();
    CommandBinder->Bind(Engine::RecreateSequentialActiveRoomComplete).To<RegisterRoomTransferCommand>();
    CommandBinder->Bind(Engine::RecreateEntirePalaceRoomComplete).To<RegisterRoomTransferCommand>();

    // The inner lambda asks for the mode anew at each event, since the visit can change after the
    // binding. It holds a copy of the mode, as the parameter is gone by then.
    const auto isIn = [this](MemoryPalaceMode mode) {
        return [=, this] { return InjectionBinder->Get<palace_engine::ICurrentVisit>()->Mode() == mode; };
    };
    // The start of a recall shows in a different event for each mode, and the condition keeps a
    // mode from reacting to the other's. Recalls of the entire palace get no start event here.
    CommandBinder->Bind(Engine::ModeSwitchComplete)
        .TriggerCondition(isIn(MemoryPalaceMode::SingleRoom))
        .To<DispatchTransferStartedEventCommand>();
    CommandBinder->Bind(Engine::RecreateSequentialNextRoomRecreationReady)
        .TriggerCondition(isIn(MemoryPalaceMode::Sequential))
        .To<DispatchTransferStartedEventCommand>();
}

void TransferModule::BindViews() {
    MediationBinder->Bind<TransferScreenView>().To<TransferScreenMediator>();
    // These three are bound without a mediator; the item card, for one, injects its controllers
    // itself.
    MediationBinder->Bind<CellViewExplainer>();
    MediationBinder->Bind<TransferItemComponent>();
    MediationBinder->Bind<TransferProgressBarComponent>();
    MediationBinder->Bind<TransferRoomInfoPopupView>().To<TransferRoomInfoPopupMediator>();
    MediationBinder->Bind<MemoryPalaceTransferRewardPopupView>().To<MemoryPalaceTransferRewardPopupMediator>();
    MediationBinder->Bind<MemoryPalaceTransferNotificationsPopupView>().To<MemoryPalaceTransferNotificationsPopupMediator>();
    MediationBinder->Bind<MemoryPalaceTransferNextRoomPopupView>().To<MemoryPalaceTransferNextRoomPopupMediator>();
}
}
