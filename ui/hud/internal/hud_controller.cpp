/*
 * Works out from the active screens, the palace presence and the settings which panels should be
 * up, and applies each answer through SetShown. Nothing is remembered between calls, so they may
 * come in any order and be repeated.
 */
#include "ui/hud/internal/hud_controller.h"
#include <algorithm>
#include "services/settings/settings.h"

namespace ui {

void HUDController::UpdateHUD() {
    auto isUp = [this](const ScreenBase* screen) { return ScreensController->CheckScreenIsActive(*screen); };
    const ScreenBase* withBothPanels[] = {&Screens::MicroLessons,        &Screens::MemoryPalaces,           &Screens::Transfer,
                                          &Screens::MemoryPalaceDetails, &Screens::MemoryPalaceRoomDetails, &Screens::MemoryPalaceLoci};
    bool top = std::ranges::any_of(withBothPanels, isUp);
    // Profile has the bottom panels without the top ones: with it alone active, top is false and
    // bottom true.
    bool bottom = top || isUp(&Screens::Profile);
    SetShown(HUD::MindPalace, PalacePresence->IsInMemoryPalace());
    SetShown(HUD::TopPanelPhones, top);
    // Phone and tablet variants are switched alike; the choice between them is not made here.
    SetShown(HUD::TopPanelTablets, top);
    SetShown(HUD::BottomPanelPhones, bottom);
    SetShown(HUD::BottomPanelTablets, bottom);
}

void HUDController::UpdateFPSCounter() { SetShown(HUD::FPSCounter, SettingsController->Get(services::Settings::FPSCounterEnabled)); }

void HUDController::SetShown(const HUDControl& panel, bool shown) {
    if (shown)
        Controls->Activate(panel, Controls->GetInstance(panel));
    else
        Controls->Deactivate(panel);
}
}
