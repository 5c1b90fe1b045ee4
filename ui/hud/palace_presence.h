#pragma once

namespace ui {

// What the HUD must know of palaces. Whoever runs them rebinds this, and binds UpdateHUDCommand to their events of
// having entered and having left one; until then the answer is no.
class IPalacePresence {
public:
    virtual ~IPalacePresence() = default;
    virtual bool IsInMemoryPalace() const = 0;
};
}
