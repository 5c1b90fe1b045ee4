#pragma once

namespace ui {

// What the HUD must know of palaces. The palace engine rebinds this, and updates the HUD when one has been entered or
// left; without it the answer is no.
class IPalacePresence {
public:
    virtual ~IPalacePresence() = default;
    virtual bool IsInMemoryPalace() const = 0;
};
}
