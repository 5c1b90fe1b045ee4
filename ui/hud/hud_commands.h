/*
 * Lets events drive the HUD: the commands carry no payload, and each makes one call on the
 * injected controller, which works out the panels anew.
 */
#pragma once
#include "framework/commands/command.h"
#include "ui/hud/hud_controller.h"

namespace ui {

class UpdateHUDCommand final : public Command<> {
    Inject<IHUDController> HUDController{this};
    void Execute() override { HUDController->UpdateHUD(); }
};

class UpdateFPSCounterCommand final : public Command<> {
    Inject<IHUDController> HUDController{this};
    void Execute() override { HUDController->UpdateFPSCounter(); }
};
}
