/*
 * Collects the popups that a recall earns and shows them one at a time. Engine, streak and
 * transfer events fill the queue, Schedule waits until the message centre is gone, and OpenNext
 * then opens the first. From there the closing of the popup that is up brings the next. When a
 * reward was among them, an empty queue is refilled once with follow-ups, which may lead to the
 * next transfer.
 */
#include "palace/visit/internal/processors/hud_recreate_popups_processor.h"
#include "learning/streaks/streak_event.h"
#include "palace/catalogue/room_popup_data.h"
#include "palace/transfer/transfer_event.h"

namespace palace {

void HUDRecreatePopupsProcessor::OnEnable() {
    EventMap->Map(EngineEvent::ModeSwitchComplete, this, [this] { begunAt = Clock::Now(); });
    const auto extendStreak = [this](const auto&...) { ExtendStreak(); };
    EventMap->Map(EngineEvent::RecreateSingleRoomComplete, this, extendStreak);
    EventMap->Map(EngineEvent::RecreateSequentialActiveRoomComplete, this, extendStreak);
    EventMap->Map(EngineEvent::RecreateEntirePalaceRoomComplete, this, extendStreak);
    EventMap->Map(learning::StreakEvent::ExtendSuccess, this, [this](const auto&) {
        Log.Debug("OnExtendSuccess");
        // Put in front, so the streak comes before a reward that is already waiting, whichever
        // event arrived first.
        popups.push_front({&ui::Popups::StreakExtendedInPalace, [this] { PopupController->Open(ui::Popups::StreakExtendedInPalace); }});
        Schedule();
    });
    EventMap->Map(TransferEvent::TransferStageCompleteSuccess, this, [this](TransferType kind, const QString& id, const auto& milestone) {
        Log.Debug("OnTransferStageComplete: {0}, {1}, {2}", kind, id, milestone->Id);
        // This event brings no amount, so the card is queued without one; StageLociClaimed can
        // fill it in.
        AddReward(-1);
    });
    EventMap->Map(TransferEvent::StageLociClaimed, this, [this](TransferType kind, const QString& id, int loci) {
        Log.Debug("OnLociClaimed: {0}, {1}, {2}", kind, id, loci);
        AddReward(loci);
    });
    EventMap->Map(ui::PopupEvent::Closed, this, &HUDRecreatePopupsProcessor::OnPopupClosed);
}

void HUDRecreatePopupsProcessor::OnDisable() {
    // Both calls come back later and would open popups or switch modes for a HUD that is no longer
    // enabled.
    AsyncResolver->CancelCall(processCall);
    AsyncResolver->CancelCall(transferCall);
    HUDProcessorBase::OnDisable();
}

// For the day on which the recall began, as a lesson does, or else for that on which it ended.
void HUDRecreatePopupsProcessor::ExtendStreak() {
    if (!StreakController->Enabled()) return;
    // The first moment that is accepted ends the loop, so one recall extends the streak once.
    // Begun at 23:58 and finished at 00:03, it is tried for the earlier day first.
    for (const auto& moment : {begunAt, Clock::Now()})
        if (StreakController->ExtendLate(accounts::StreakAction::Recreate, moment)) return;
}

// Below 0: the amount is not known yet.
void HUDRecreatePopupsProcessor::AddReward(int loci) {
    const auto& popup = ui::Popups::MemoryPalaceTransferReward;
    const Pending reward{&popup, [this, loci] { PopupController->Open(popup, {loci}); }};
    // Entries are matched by popup, so a waiting reward is updated and not doubled. -1 and then 50
    // leaves one card with 50, and so does 50 followed by -1. A card already opened has left the
    // queue and is not found.
    const auto waiting = std::ranges::find(popups, reward.popup, &Pending::popup);
    if (waiting == popups.end())
        popups.push_back(reward);
    else if (loci >= 0)
        *waiting = reward;
    owesFollowUps = true;
    Schedule();
}

// What one recall brings comes within a moment. The user first reads what has been recalled.
void HUDRecreatePopupsProcessor::Schedule() {
    // While a run is on, a new entry needs no start of its own: OpenNext picks it up when the
    // current popup closes.
    if (std::exchange(isRunning, true)) return;
    Mediator->Set(&HUDSwitches::OwesRewardCard, true);
    const auto start = [this] {
        // The interval goes on after this return, so the message centre is looked at again every
        // 0.2 seconds.
        if (View->ShowsMessageCenter()) return;
        AsyncResolver->CancelCall(processCall);
        // The flag covers just the wait before the first popup, and is cleared before that one
        // opens.
        Mediator->Set(&HUDSwitches::OwesRewardCard, false);
        OpenNext();
    };
    processCall = AsyncResolver->IntervalCall({this, start}, 0.2);
}

void HUDRecreatePopupsProcessor::OpenNext() {
    // Cleared first, so that at the end of the queue a later close of some other popup is not
    // taken for one of ours.
    pendingPopup = nullptr;
    isRunning = !popups.empty();
    if (!isRunning) return Log.Debug("ProcessPopups: no popups left");
    // A copy, because pop_front destroys the entry while its open function is still to be called.
    const auto next = popups.front();
    Log.Debug("ProcessPopups: {0}", next.popup->name);
    popups.pop_front();
    // Set before opening, so that a close is recognised however soon it comes.
    pendingPopup = next.popup;
    next.open();
}

void HUDRecreatePopupsProcessor::OnPopupClosed(const ui::PopupBase* popup) {
    // Done for whichever popup closes, since the room unlock popup is not in the queue. A new
    // close restarts the delay, so one attempt at most is waiting.
    if (nextTransfer) {
        AsyncResolver->CancelCall(transferCall);
        transferCall = AsyncResolver->DelayedCall({this, &HUDRecreatePopupsProcessor::TryStartTransfer}, 0.1);
    }
    // Popups opened elsewhere, or on top of ours, do not move the queue on.
    if (popup != pendingPopup) return;
    // Follow-ups wait until the earned popups are through. The exchange lets them be added once
    // for a run of rewards; a streak alone does not bring them.
    if (popups.empty() && std::exchange(owesFollowUps, false)) AddFollowUps();
    OpenNext();
}

void HUDRecreatePopupsProcessor::AddFollowUps() {
    using ui::Popups;
    // Queued before the next room, because accepting that one can switch the mode.
    if (TryTakeReminderOffer()) {
        Log.Debug("OnPopupClosed: adding notification popup");
        popups.push_back(
            {&Popups::MemoryPalaceTransferNotifications, [this] { PopupController->Open(Popups::MemoryPalaceTransferNotifications); }});
    }
    if (const auto data = TryGetTransferNextRoomPopup()) {
        Log.Debug("OnPopupClosed: adding next room popup");
        popups.push_back(
            {&Popups::MemoryPalaceTransferNextRoom, [this, data] { PopupController->Open(Popups::MemoryPalaceTransferNextRoom, *data); }});
    }
}

bool HUDRecreatePopupsProcessor::TryTakeReminderOffer() {
    // The offer is taken last, after the status and the lesson have been checked, so that it is
    // not asked for when it could not be shown.
    const auto status = NotificationsController->AuthorizationStatus();
    if (status != services::NotificationsAuthorizationStatus::NotDetermined)
        Log.Debug("TryGetTransferNotificationsPopup: status is determined: {0}", status);
    else if (Mediator->IsMemoryPalaceLessonStep())
        Log.Debug("TryGetTransferNotificationsPopup: is lesson step");
    else
        return NotificationsController->TryTakeOffer(services::NotificationsOffer::Transfer);
    return false;
}

std::optional<MemoryPalaceTransferNextRoomPopupData> HUDRecreatePopupsProcessor::TryGetTransferNextRoomPopup() {
    const auto none = [this](const QString& why) {
        Log.Debug("TryGetTransferNextRoomPopup: {0}", why);
        return std::nullopt;
    };
    if (Mediator->IsMemoryPalaceLessonStep()) return none("is lesson step");
    if (Engine->CurrentMode() != MemoryPalaceMode::Exploration) return none(Format("current mode is {0}", Engine->CurrentMode()));
    const auto& transfers = TransferPalacesController->GetAllTransfers();
    // Urgent transfers are searched first; an upcoming one is considered when no urgent one fits.
    for (const auto* list : {&transfers.urgent, &transfers.upcoming})
        for (const auto& transfer : *list) {
            const auto* room = TransferPalacesController->TryGetRoom(transfer.Id);
            // The room must belong to the palace being visited, as the transfer would start right
            // here.
            if (!(transfer.IsUrgent() || transfer.IsUnstarted()) || !room || room->PalaceId != Catalogue->GetCurrentPalace().Id) continue;
            Log.Debug("TryGetTransferNextRoomPopup: {0} transfer found!", list == &transfers.urgent ? "urgent" : "upcoming");
            // The number counts the whole urgent list, including transfers of other palaces that
            // the loop passed over.
            return {{transfer, int(transfers.urgent.size()), Callback<TransferData>(this, &HUDRecreatePopupsProcessor::OnNextTransfer)}};
        }
    return none("no transfer to recommend!");
}

void HUDRecreatePopupsProcessor::OnNextTransfer(const TransferData& transfer) {
    const auto* room = TransferPalacesController->TryGetRoom(transfer.Id);
    if (Catalogue->CheckRoomUnlocked(*room)) {
        Log.Debug("OnNextTransfer: Starting transfer!");
        return Mediator->TrySwitchMode(TransferPalacesController->GetTransferModeInfo(transfer));
    }
    Log.Debug("OnNextTransfer: Waiting for popups to close to start.");
    // Stored before the unlock popup opens, so that its closing finds the transfer and schedules
    // TryStartTransfer.
    nextTransfer = transfer;
    PopupController->Open(ui::Popups::MemoryPalaceRoomUnlock, {room});
}

void HUDRecreatePopupsProcessor::TryStartTransfer() {
    // The transfer is kept here, so the next popup to close brings another attempt.
    if (PopupController->HasOpenPopups()) return Log.Debug("TryStartTransfer: Has Open Popups");
    // Holds a value, because the call is scheduled only while one is stored and a newer schedule
    // cancels the older. From here on it is used up, even if the checks below stop the start.
    const auto transfer = *std::exchange(nextTransfer, std::nullopt);
    if (!Engine->IsInMemoryPalace()) return Log.Debug("TryStartTransfer: not in a memory palace!");
    // Closing the unlock popup does not mean that the room was bought, so the lock is checked
    // again.
    if (!Catalogue->CheckRoomUnlocked(*TransferPalacesController->TryGetRoom(transfer.Id)))
        return Log.Debug("TryStartTransfer: Room remained locked.");
    Log.Debug("TryStartTransfer: Starting!");
    Mediator->TrySwitchMode(TransferPalacesController->GetTransferModeInfo(transfer));
}
}
