#pragma once

namespace ui {

// The one place that decides which panels of the HUD are up.
class IHUDController {
public:
    virtual ~IHUDController() = default;
    virtual void UpdateHUD() = 0;
    virtual void UpdateFPSCounter() = 0;
};
}
