#pragma once
#include "palace/catalogue/room_popup_data.h"
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// Sells a room at its door. The door opens when the user has closed the popup that celebrates it.
class HUDRoomUnlockProcessor final : public HUDProcessorBase {
    void OnEnable() override {
        EventMap->Map(EngineEvent::UnlockRoomAvailable, this, [this](const QString& alias) {
            Log.Debug("OnUnlockRoomAllow: {0}", alias);
            Offer(alias);
        });
        EventMap->Map(EngineEvent::UnlockRoomUnavailable, this, [this](const QString& alias) {
            Log.Debug("OnUnlockRoomDisallow: {0}", alias);
            if (alias == availableRoom) Offer({});
        });
        EventMap->Map(HUDEvent::OnDoNotProposeRoomUnlockChanged, this, [this](bool) { Offer(availableRoom); });
        EventMap->Map(*View, MindPalaceHUDView::OnUnlock, this, &HUDRoomUnlockProcessor::OnUnlock);
        EventMap->Map(MemoryPalacesEvent::RoomUnlocked, this, [this](const MemoryPalaceRoom* room) {
            PopupController->Open(ui::Popups::MemoryPalaceOpenRoomSuccess,
                                  {room, Callback<>(this, [this, room] { Engine->UnlockRoom(room->Alias); })});
        });
    }

    void Offer(const QString& alias) {
        availableRoom = alias;
        const auto* room = FindRoom(alias);
        View->SetButtonUnlock(room && !Switches().DoNotProposeRoomUnlock && CanBeUnlockedByOrder(*room));
    }

    bool CanBeUnlockedByOrder(const MemoryPalaceRoom& room) const {
        return room.BlockedByRoomId < 1 || Catalogue->CheckRoomUnlocked(room.PalaceId, room.BlockedByRoomId);
    }

    void OnUnlock() {
        const auto* room = FindRoom(availableRoom);
        if (!room) return;
        const Callback<> sell(this, [this, room] { PopupController->Open(ui::Popups::MemoryPalaceRoomUnlock, {room}); });
        PopupController->Open(ui::Popups::MemoryPalaceOpenRoom, {room->Alias, sell});
    }

    QString availableRoom;
};
}
