#pragma once
#include <deque>
#include "engine/device/clock.h"
#include "learning/streaks/streak_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "palace/transfer/transfer_popup_data.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "services/notifications/notifications_controller.h"

namespace palace {

// What a recall has earned, one popup after another: the streak, the reward, and after a reward the request to remind and
// the next room.
class HUDRecreatePopupsProcessor final : public HUDProcessorBase {
    struct Pending {
        const ui::PopupBase* popup;
        std::function<void()> open;
    };

    void OnEnable() override;
    void OnDisable() override;
    void ExtendStreak();
    void AddReward(int loci);
    void Schedule();
    void OpenNext();
    void OnPopupClosed(const ui::PopupBase* popup);
    void AddFollowUps();
    bool TryTakeReminderOffer();
    std::optional<MemoryPalaceTransferNextRoomPopupData> TryGetTransferNextRoomPopup();
    void OnNextTransfer(const TransferData& transfer);
    void TryStartTransfer();

    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<learning::IStreakController> StreakController{this};
    Inject<services::INotificationsController> NotificationsController{this};
    Inject<ITransferPalacesController> TransferPalacesController{this};
    QDateTime begunAt = Clock::Now(); // when the palace was entered, or the mode switched last
    std::deque<Pending> popups;
    const ui::PopupBase* pendingPopup = nullptr; // the one that is up
    bool isRunning = false, owesFollowUps = false;
    std::optional<TransferData> nextTransfer; // while its room is on sale
    IAsyncResolver::CallId processCall = IAsyncResolver::DefaultCallId, transferCall = IAsyncResolver::DefaultCallId;
};
}
