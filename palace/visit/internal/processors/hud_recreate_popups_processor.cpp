#include "palace/visit/internal/processors/hud_recreate_popups_processor.h"
#include "learning/streaks/streak_event.h"
#include "palace/catalogue/room_popup_data.h"
#include "palace/transfer/transfer_event.h"
#include "palace/transfer/transfer_popup_data.h"

namespace palace {

void HUDRecreatePopupsProcessor::OnEnable() {
    const auto extendStreak = [this](const auto&...) { ExtendStreak(); };
    EventMap->Map(EngineEvent::RecreateSingleRoomComplete, this, extendStreak);
    EventMap->Map(EngineEvent::RecreateSequentialActiveRoomComplete, this, extendStreak);
    EventMap->Map(EngineEvent::RecreateEntirePalaceRoomComplete, this, extendStreak);
    EventMap->Map(learning::StreakEvent::ExtendSuccess, this, [this](const auto&) {
        popups.push_front({&ui::Popups::StreakExtendedInPalace, [this] { PopupController->Open(ui::Popups::StreakExtendedInPalace); }});
        Schedule();
    });
    EventMap->Map(TransferEvent::TransferStageCompleteSuccess, this, [this](const auto&...) { AddReward(-1); });
    EventMap->Map(TransferEvent::StageLociClaimed, this, [this](TransferType, const QString&, int loci) { AddReward(loci); });
    EventMap->Map(ui::PopupEvent::Closed, this, &HUDRecreatePopupsProcessor::OnPopupClosed);
}

void HUDRecreatePopupsProcessor::OnDisable() {
    AsyncResolver->CancelCall(processCall);
    AsyncResolver->CancelCall(transferCall);
    HUDProcessorBase::OnDisable();
}

void HUDRecreatePopupsProcessor::ExtendStreak() {
    if (!StreakController->Enabled()) return;
    StreakController->ForceUpdateStats(); // a visit may last over midnight
    if (!StreakController->CurrentStreakDayExtended() && !StreakController->CurrentStreakDayIsLost())
        StreakController->Extend(accounts::StreakAction::Recreate);
}

// Below 0: the amount is not known yet.
void HUDRecreatePopupsProcessor::AddReward(int loci) {
    const auto& popup = ui::Popups::MemoryPalaceTransferReward;
    const Pending reward{&popup, [this, &popup, loci] { PopupController->Open(popup, {loci}); }};
    const auto waiting = std::ranges::find(popups, reward.popup, &Pending::popup);
    if (waiting == popups.end())
        popups.push_back(reward);
    else if (loci >= 0)
        *waiting = reward;
    owesFollowUps = true;
    Schedule();
}

// What one recall brings comes within a moment.
void HUDRecreatePopupsProcessor::Schedule() {
    if (!std::exchange(isRunning, true)) processCall = AsyncResolver->DelayedCall({this, &HUDRecreatePopupsProcessor::OpenNext}, 0.2);
}

void HUDRecreatePopupsProcessor::OpenNext() {
    pendingPopup = nullptr;
    isRunning = !popups.empty();
    if (!isRunning) return;
    const auto next = popups.front();
    popups.pop_front();
    pendingPopup = next.popup;
    next.open();
}

void HUDRecreatePopupsProcessor::OnPopupClosed(const ui::PopupBase* popup) {
    if (nextTransfer) {
        AsyncResolver->CancelCall(transferCall);
        transferCall = AsyncResolver->DelayedCall({this, &HUDRecreatePopupsProcessor::TryStartTransfer}, 0.1);
    }
    if (popup != pendingPopup) return;
    if (popups.empty() && std::exchange(owesFollowUps, false) && !Mediator->IsMemoryPalaceLessonStep()) AddFollowUps();
    OpenNext();
}

void HUDRecreatePopupsProcessor::AddFollowUps() {
    using ui::Popups;
    if (NotificationsController->TryTakeOffer(services::NotificationsOffer::Transfer))
        popups.push_back(
            {&Popups::MemoryPalaceTransferNotifications, [this] { PopupController->Open(Popups::MemoryPalaceTransferNotifications); }});
    if (Engine->CurrentMode() != MemoryPalaceMode::Exploration) return;
    const auto& transfers = TransferPalacesController->GetAllTransfers();
    for (const auto* list : {&transfers.urgent, &transfers.upcoming})
        for (const auto& transfer : *list) {
            const auto* room = TransferPalacesController->TryGetRoom(transfer.Id);
            if (!(transfer.IsUrgent() || transfer.IsUnstarted()) || !room || room->PalaceId != Catalogue->GetCurrentPalace().Id) continue;
            const MemoryPalaceTransferNextRoomPopupData data{transfer, int(transfers.urgent.size()),
                                                             Callback<TransferData>(this, &HUDRecreatePopupsProcessor::OnNextTransfer)};
            return popups.push_back({&Popups::MemoryPalaceTransferNextRoom,
                                     [this, data] { PopupController->Open(Popups::MemoryPalaceTransferNextRoom, data); }});
        }
}

void HUDRecreatePopupsProcessor::OnNextTransfer(const TransferData& transfer) {
    const auto* room = TransferPalacesController->TryGetRoom(transfer.Id);
    if (Catalogue->CheckRoomUnlocked(*room)) return Mediator->TrySwitchMode(TransferPalacesController->GetTransferModeInfo(transfer));
    nextTransfer = transfer;
    PopupController->Open(ui::Popups::MemoryPalaceRoomUnlock, {room});
}

void HUDRecreatePopupsProcessor::TryStartTransfer() {
    if (PopupController->HasOpenPopups()) return;
    const auto transfer = *std::exchange(nextTransfer, std::nullopt);
    if (Catalogue->CheckRoomUnlocked(*TransferPalacesController->TryGetRoom(transfer.Id)))
        Mediator->TrySwitchMode(TransferPalacesController->GetTransferModeInfo(transfer));
}
}
