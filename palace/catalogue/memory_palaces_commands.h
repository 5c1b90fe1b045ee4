/*
 * Declares two commands: one answers a failed room unlock with a popup, the other preloads
 * pictures.
 */
#pragma once
#include "framework/commands/command.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "services/storage/storage_controller.h"
#include "ui/hud/palace_presence.h"
#include "ui/popups/popup_controller.h"

namespace palace {

// Its parameter matches what the RoomUnlockFail event carries, so the room reaches the popup with
// it.
class HandleRoomUnlockFailCommand final : public Command<RoomUnlockFailInfo> {
    void Execute(const RoomUnlockFailInfo& info) override;

    Inject<ui::IPopupController> PopupController{this};
    Inject<ui::IPalacePresence> PalacePresence{this};
};

// Starts fetching what the list of palaces shows, and does not wait for it.
class MemoryPalacesPreloadUIAssetsCommand final : public Command<> {
    // Reads the palaces from the catalogue, so the configuration must be there first.
    void Execute() override;

    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<services::IStorageController> StorageController{this};
};
}
