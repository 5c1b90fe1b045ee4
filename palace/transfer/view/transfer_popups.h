/*
 * Declares the popups about a transfer, most of them as a view that owns the widgets and a
 * mediator that owns the data and the controllers. Views tell of clicks through events, and
 * mediators decide what follows. The data objects are injected, so they have to be bound before a
 * popup opens.
 */
#pragma once
#include "engine_layer/logger.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "palace/transfer/transfer_popup_data.h"
#include "ui/permissions/notifications_request_popup.h"
#include "ui/popups/dismissible_popup_view.h"
#include "ui/widgets/remote_picture.h"

namespace palace {

// Where a card's room is.
class TransferRoomInfoPopupView final : public ui::DismissiblePopupView {
public:
    void SetInfo(const MemoryPalaceData& palace, const MemoryPalaceRoom& room);

private:
    Widget<Label> textPalace{this, "palace"}, textRoom{this, "room"};
    Widget<ui::RemotePicture> image{this, "image"};
};

// Finds the room by the transfer's id and the palace by the room's PalaceId, so the popup data
// needs only the transfer.
class TransferRoomInfoPopupMediator final : public ui::PopupMediator<TransferRoomInfoPopupView> {
    void OnViewEnable() override;

    Inject<TransferRoomInfoPopupData> Data{this};
    Inject<ITransferPalacesController> TransferPalacesController{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
};

// The other three follow a recall that counted, inside the palace.

class MemoryPalaceTransferRewardPopupView final : public ui::PopupView {
public:
    void SetReward(int lociCount);

private:
    // The one button closes the popup whether or not there was a reward.
    void PostConstruct() override { BindTorvikEvent(buttonMain->OnClick, OnClose); }

    Widget<Button> buttonMain{this, "main"};
    Widget<Panel> rewardGroup{this, "reward"};
    Widget<Label> textAmount{this, "amount"};
};

class MemoryPalaceTransferRewardPopupMediator final : public ui::PopupMediator<MemoryPalaceTransferRewardPopupView> {
    void OnViewEnable() override { View->SetReward(Data->LociCount); }

    Inject<MemoryPalaceTransferRewardPopupData> Data{this};
};

// Adds nothing to its base, but is a type of its own, so that it can be bound to its own mediator.
class MemoryPalaceTransferNotificationsPopupView final : public ui::NotificationsRequestPopupView {};

class MemoryPalaceTransferNotificationsPopupMediator final
    : public ui::NotificationsOfferMediator<MemoryPalaceTransferNotificationsPopupView> {
    // Runs the base's version first, then adds the checks of the permission status and of the
    // feature switch.
    void OnViewEnable() override;

    Logger Log{this, LogLevel::Warning};
    Inject<ITransferController> TransferController{this};
};

class MemoryPalaceTransferNextRoomPopupView final : public ui::PopupView {
public:
    // Only the main button raises this. The close button raises OnClose, which is how a yes is
    // told from a no.
    inline static constexpr Event<> OnButtonClick{type<MemoryPalaceTransferNextRoomPopupView>, "OnButtonClick"};
    void SetCounter(int count);

private:
    void PostConstruct() override;

    Widget<Button> buttonMain{this, "main"}, buttonClose{this, "close"};
    Widget<Panel> counter{this, "counter"};
    Widget<Label> textCounter{this, "count"};
};

class MemoryPalaceTransferNextRoomPopupMediator final : public ui::PopupMediator<MemoryPalaceTransferNextRoomPopupView> {
    void OnViewEnable() override;
    void OnButtonClick();

    // The click handler reads this again after the popup has hidden, to pass the transfer to the
    // callback.
    Inject<MemoryPalaceTransferNextRoomPopupData> Data{this};
};
}
