/*
 * Declares the controller behind IHUDController and the presence used where no palace engine has
 * bound its own. The overrides are private, so callers go through the interface.
 */
#pragma once
#include "services/settings/settings_controller.h"
#include "ui/controls/controls_controller.h"
#include "ui/hud/hud.h"
#include "ui/hud/hud_controller.h"
#include "ui/hud/palace_presence.h"
#include "ui/screens/screens_controller.h"

namespace ui {

class HUDController final : public Object, public IHUDController {
    void UpdateHUD() override;
    void UpdateFPSCounter() override;
    /* Sets the wanted state outright, whatever it was before. */
    void SetShown(const HUDControl& panel, bool shown);

    Inject<UIControlsController> Controls{this};
    Inject<IPalacePresence> PalacePresence{this};
    Inject<IScreensController> ScreensController{this};
    Inject<services::ISettingsController> SettingsController{this};
};

/* Gives UpdateHUD an answer to ask for, so it needs no case for a missing presence. */
class NoPalacePresence final : public Object, public IPalacePresence {
    bool IsInMemoryPalace() const override { return false; }
};
}
