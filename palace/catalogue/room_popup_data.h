#pragma once
#include <optional>
#include "framework/core/callback.h"
#include "records/config/memory_palace_data.h"

// Rooms are the catalogue's own. A popup that is closed by force calls nobody back.
namespace palace {

struct RoomUnlockPopupData {
    const records::MemoryPalaceRoom* Room;
};

struct OpenRoomSuccessPopupData {
    const records::MemoryPalaceRoom* room;
    std::optional<Callback<>> OnClose; // when it has hidden
};

struct MemoryPalaceOpenRoomPopupData {
    QString roomAlias;                  // in the current palace
    std::optional<Callback<>> OnUnlock; // before it closes
};
}
