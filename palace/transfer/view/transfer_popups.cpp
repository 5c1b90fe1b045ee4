/*
 * Fills the popups around transfers and handles their buttons. Mediators read the injected popup
 * data when the view is enabled and hand it to the view, which only sets widgets. The popup for
 * the next room reports a yes through a callback that waits until the popup has hidden.
 */
#include "palace/transfer/view/transfer_popups.h"
#include "engine/sound/audio.h"

namespace palace {

void TransferRoomInfoPopupView::SetInfo(const MemoryPalaceData& palace, const MemoryPalaceRoom& room) {
    textPalace->SetText(palace.Title);
    textRoom->SetText(Format("Room {0}", room.Id));
    image->Show(palace.IconUrl);
}

void TransferRoomInfoPopupMediator::OnViewEnable() {
    const auto* room = TransferPalacesController->TryGetRoom(Data->Transfer.Id);
    if (!room) throw std::out_of_range("No room for transfer " + Data->Transfer.Id.toStdString());
    View->SetInfo(*MemoryPalacesController->TryGetPalace(room->PalaceId), *room);
}

void MemoryPalaceTransferRewardPopupView::SetReward(int lociCount) {
    // A count of 0, or the -1 that the data starts with, hides the reward and turns the button
    // into a plain "Continue".
    rewardGroup->SetActive(lociCount > 0);
    textAmount->SetText(Format("+{0}", lociCount));
    buttonMain->SetText(lociCount > 0 ? "Collect rewards" : "Continue");
    Audio::Now().Play("reward");
}

void MemoryPalaceTransferNotificationsPopupMediator::OnViewEnable() {
    NotificationsOfferMediator::OnViewEnable();
    // The system's question is still open only while the status is NotDetermined; any other status
    // is logged as an error.
    if (const auto status = NotificationsController->AuthorizationStatus();
        status != services::NotificationsAuthorizationStatus::NotDetermined)
        return Log.Error("Notification status is '{0}'!", status);
    if (TransferController->FeatureEnabled()) return;
    Log.Error("Transfer feature is disabled in the config!");
    // Closing waits for OnShown, so the popup is not closed in the middle of being enabled.
    EventMap->Map(*View, ui::PopupView::OnShown, this, [this] { View->Close(); });
}

void MemoryPalaceTransferNextRoomPopupView::PostConstruct() {
    BindTorvikEvent(buttonMain->OnClick, OnButtonClick);
    BindTorvikEvent(buttonClose->OnClick, OnClose);
}

void MemoryPalaceTransferNextRoomPopupView::SetCounter(int count) {
    textCounter->SetText(QString::number(count));
    counter->SetActive(count > 0);
}

void MemoryPalaceTransferNextRoomPopupMediator::OnViewEnable() {
    EventMap->Map(*View, MemoryPalaceTransferNextRoomPopupView::OnButtonClick, this,
                  &MemoryPalaceTransferNextRoomPopupMediator::OnButtonClick);
    View->SetCounter(Data->TransfersCount);
}

void MemoryPalaceTransferNextRoomPopupMediator::OnButtonClick() {
    if (View->InputBlocked()) return;
    // Mapped before Close, so that the hiding cannot be missed. The close button does not pass
    // through here, so it never runs the callback.
    if (Data->OnNextTransfer)
        EventMap->MapOnce(*View, ui::PopupView::OnHidden, this, [this] { (*Data->OnNextTransfer)(Data->TransferData); });
    View->Close();
}
}
