/*
 * Writes the names of the rooms on their signs. Initialize just keeps the signs, and SetSigns
 * works out each text anew, so it can be called again.
 */
#include "palace_engine/internal/rooms/rooms_signs_controller.h"

namespace palace_engine {

void RoomsSignsController::Initialize(const Components<RoomSignComponent>& all) {
    if (std::exchange(isInitialized, true)) return Log.Error("Initialized already!");
    Log.Debug("Initialize");
    signs = all;
}

void RoomsSignsController::SetSigns() {
    Log.Debug("SetSigns");
    for (const auto& sign : signs) {
        const auto name = RoomsController->GetName(sign->room);
        // Number 3 and the name Hall give "3. Hall", or plain "Hall" if the room cannot be
        // recreated.
        const auto text =
            ModeController->CanBeRecreated(sign->room) ? Format("{0}. {1}", ModeController->GetRoomNumber(sign->room), name) : name;
        sign->SetText(text);
        Log.Debug("Setting sign text for the {0}: '{1}'", name, text);
    }
}
}
