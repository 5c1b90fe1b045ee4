/*
 * Opens the popup for a failed unlock, and requests the palace list's pictures ahead of time.
 */
#include "palace/catalogue/memory_palaces_commands.h"
#include "palace/catalogue/palace_pictures.h"
#include "palace/catalogue/room_popup_data.h"
#include "services/storage/load_pictures.h"

namespace palace {

void HandleRoomUnlockFailCommand::Execute(const RoomUnlockFailInfo& info) {
    // A reason added to the enum needs its own handling here, or it ends in this exception.
    if (info.Reason != RoomUnlockFailReason::NotEnoughLociCoins) throw std::out_of_range("Reason");
    // Inside a palace a different popup is used.
    const auto& popup = PalacePresence->IsInMemoryPalace() ? ui::Popups::MemoryPalaceRoomUnlock : ui::Popups::RoomUnlock;
    PopupController->Open(popup, RoomUnlockPopupData{info.Room});
}

void MemoryPalacesPreloadUIAssetsCommand::Execute() {
    services::loadPictures(*StorageController, palacesListPictures(*MemoryPalacesController), this);
}
}
