#pragma once
#include "records/config/memory_palace_data.h"

namespace palace {

// What the screens of one palace are about.
struct PalaceScreenData {
    const records::MemoryPalaceData* CurrentPalace;
    const records::MemoryPalaceRoom* CurrentRoom = nullptr; // for the screen of a room
};
}
