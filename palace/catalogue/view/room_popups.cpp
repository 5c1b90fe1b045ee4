/*
 * Fills the room popups and carries their buttons to the palace controller. A mediator reads its
 * injected data when its view is enabled, writes the texts into the view and listens to the view's
 * events. The unlock popup stays live: it works out its offer anew when the loci change, and
 * closes once the room is the user's. The other two fill their view once and leave what follows to
 * an optional callback in their data.
 */
#include "palace/catalogue/view/room_popups.h"
#include "engine/sound/audio.h"

namespace palace {

void RoomUnlockPopupView::OnViewEnable() {
    DismissiblePopupView::OnViewEnable();
    BindTorvikEvent(buttonUnlock->OnClick, [this] { Dispatch(OnButtonClick, offered); });
}

void RoomUnlockPopupView::Configure(const MemoryPalaceRoom& room, const std::optional<RoomUnlockPopupOptionData>& offer, int balance) {
    // Without an offer this holds the None type, for which the mediator buys nothing.
    offered = offer.value_or(RoomUnlockPopupOptionData());
    // A title of up to 12 characters leaves room to break after "Unlock"; a longer one wraps by
    // itself.
    textTitle->SetText(room.Title + " is locked! Unlock" + (room.Title.size() > 12 ? ' ' : '\n') + "this room and more to continue");
    option->SetGroup(ToggleGroup());
    option->SetIsOnSilent(true);
    option->SetText(Format("Spend my {0} loci coins", offered.LociToSpend));
    option->SetActive(offer.has_value());
    // With a price of 7 and a balance of 5 it asks for 2 more. With an offer the difference is
    // zero or less, but then the label is hidden.
    textMissing->SetText(
        Format("It costs {0} loci: you need {1} more.\nLessons and recalls earn them.", room.Price(), room.Price() - balance));
    textMissing->SetActive(!offer);
    buttonUnlock->SetInteractable(offer.has_value());
}

void RoomUnlockPopupMediator::OnViewEnable() {
    EventMap->Map(*View, RoomUnlockPopupView::OnButtonClick, this, &RoomUnlockPopupMediator::OnButtonClick);
    EventMap->Map(*View, ui::PopupView::OnShown, this, &RoomUnlockPopupMediator::CloseIfUnlocked);
    EventMap->Map(learning::LociEvent::Changed, this, &RoomUnlockPopupMediator::OnLociChanged);
    Offer();
}

void RoomUnlockPopupMediator::Offer() {
    // Both are read at each call, and a balance equal to the price is enough.
    const int price = Data->Room->Price(), balance = LociController->Loci();
    View->Configure(*Data->Room, balance >= price ? std::optional(RoomUnlockPopupOptionData::SpendLoci(price)) : std::nullopt, balance);
}

// They have been paid for something, or the room has been bought on another device.
void RoomUnlockPopupMediator::OnLociChanged() { MemoryPalacesController->CheckRoomUnlocked(*Data->Room) ? View->Close() : Offer(); }

void RoomUnlockPopupMediator::CloseIfUnlocked() {
    if (!MemoryPalacesController->CheckRoomUnlocked(*Data->Room)) return;
    Log.Error("Room '{0}' is unlocked!", Data->Room->Alias);
    View->Close();
}

void RoomUnlockPopupMediator::OnButtonClick(const RoomUnlockPopupOptionData& option) {
    if (View->InputBlocked()) return; // a key may press it again while the popup goes
    Log.Debug("OnButtonClick: {0}", option.Type);
    if (option.Type != RoomUnlockPopupOptionType::SpendLoci) return;
    MemoryPalacesController->UnlockRoom(*Data->Room);
    View->Close();
}

void RoomPopupView::SetInfo(const MemoryPalaceRoom& room, const QString& description) {
    textRoomNumber->SetText(QString::number(room.Index + 1));
    textTitle->SetText(Format("{0}    {1}", room.Title, room.Items.size()));
    textDescription->SetText(description);
}

void OpenRoomSuccessPopupView::OnViewEnable() {
    RoomPopupView::OnViewEnable();
    Audio::Now().Play("reward");
}

void OpenRoomSuccessPopupMediator::OnViewEnable() {
    // Waits for the popup to be hidden, so the callback never runs under a popup that is still
    // closing.
    if (Data->OnClose) EventMap->Map(*View, ui::PopupView::OnHidden, this, [this] { (*Data->OnClose)(); });
    View->SetInfo(*Data->room, "Congrats! " + Data->room->Title + " was unlocked");
}

void MemoryPalaceOpenRoomPopupView::OnViewEnable() {
    RoomPopupView::OnViewEnable();
    BindTorvikEvent(buttonUnlock->OnClick, OnUnlock);
}

void MemoryPalaceOpenRoomPopupMediator::OnViewEnable() {
    EventMap->Map(*View, MemoryPalaceOpenRoomPopupView::OnUnlock, this, &MemoryPalaceOpenRoomPopupMediator::OnUnlock);
    // The alias is looked up in the current palace, so the popup must open while that palace is
    // the current one.
    const auto& room = MemoryPalacesController->GetRoom(MemoryPalacesController->GetCurrentPalace().Id, Data->roomAlias);
    Log.Debug("SetInfo");
    View->SetInfo(room, "Unlock " + room.Title + " and continue!");
    Log.Debug("LoadIcon");
    View->SetPreview(room.PreviewUrl);
}

void MemoryPalaceOpenRoomPopupMediator::OnUnlock() {
    if (View->InputBlocked()) return;
    Log.Debug("OnUnlock");
    // Runs before Close, so a popup that the callback opens is asked for while this one is still
    // there.
    if (Data->OnUnlock) (*Data->OnUnlock)();
    View->Close();
}
}
