#pragma once
#include <optional>
#include "framework/core/callback.h"

namespace palace {

enum class MemoryPalaceNotEnoughHeartsPopupMode { EnteringMode = 1, InTheMiddleOfMode = 2 };

struct MemoryPalaceNotEnoughHeartsPopupData {
    MemoryPalaceNotEnoughHeartsPopupMode mode;
    std::optional<Callback<>> OnWaitToRestore; // before it closes; not when a heart comes back
    bool MenuButtonDisabled = false;
};
}
