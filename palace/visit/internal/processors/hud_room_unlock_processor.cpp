/*
 * Keeps the alias of the room on offer in availableRoom and takes the user from the unlock button
 * through two popups to the sale. The RoomUnlocked event then opens a third popup, whose callback
 * has the engine open the door. Rooms unlocked elsewhere go to the engine directly when user data
 * is overtaken.
 */
#include "palace/visit/internal/processors/hud_room_unlock_processor.h"
#include "accounts/user_data/user_data_controller.h"
#include "palace/catalogue/room_popup_data.h"

namespace palace {

void HUDRoomUnlockProcessor::OnEnable() {
    EventMap->Map(EngineEvent::UnlockRoomAvailable, this, [this](const QString& alias) {
        Log.Debug("OnUnlockRoomAllow: {0}", alias);
        Offer(alias);
    });
    EventMap->Map(EngineEvent::UnlockRoomUnavailable, this, [this](const QString& alias) {
        Log.Debug("OnUnlockRoomDisallow: {0}", alias);
        // A late event for a room already left must not withdraw the offer of the next one.
        if (alias == availableRoom) Offer({});
    });
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, &HUDRoomUnlockProcessor::OpenWhatIsUnlocked);
    EventMap->Map(HUDEvent::OnDoNotProposeRoomUnlockChanged, this, [this](bool) { Offer(availableRoom); });
    EventMap->Map(*View, MindPalaceHUDView::OnUnlock, this, &HUDRoomUnlockProcessor::OnUnlock);
    EventMap->Map(MemoryPalacesEvent::RoomUnlocked, this, [this](const MemoryPalaceRoom* room) {
        PopupController->Open(ui::Popups::MemoryPalaceOpenRoomSuccess,
                              {room, Callback<>(this, [this, room] { Engine->UnlockRoom(room->Alias); })});
    });
}

// The user may have bought a room on another device.
void HUDRoomUnlockProcessor::OpenWhatIsUnlocked() {
    if (Mediator->IsMemoryPalaceLessonStep()) return; // a lesson says itself which rooms are open
    for (const auto& room : Catalogue->GetCurrentPalace().Rooms)
        if (Catalogue->CheckRoomUnlocked(room)) Engine->UnlockRoom(room.Alias);
}

void HUDRoomUnlockProcessor::Offer(const QString& alias) {
    // Kept even when the button is hidden, so that a change of the switch can offer it again.
    availableRoom = alias;
    const auto* room = FindRoom(alias);
    View->SetButtonUnlock(room && !Switches().DoNotProposeRoomUnlock && !Catalogue->TryGetBlockingRoom(*room));
}

void HUDRoomUnlockProcessor::OnUnlock() {
    const auto* room = FindRoom(availableRoom);
    if (!room) return;
    // Handed to the first popup, which decides whether the second opens.
    const Callback<> sell(this, [this, room] { PopupController->Open(ui::Popups::MemoryPalaceRoomUnlock, {room}); });
    PopupController->Open(ui::Popups::MemoryPalaceOpenRoom, {room->Alias, sell});
}
}
