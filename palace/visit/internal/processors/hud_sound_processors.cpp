/*
 * Pauses the HUD while something covers the palace and plays clips for item and mode events. Each
 * screen or popup event leads to Follow, which reads the current state anew and sets the pause
 * either way. The sounds are a table of PlayAt calls, with one handler written out because it
 * depends on the reason.
 */
#include "palace/visit/internal/processors/hud_sound_processors.h"

namespace palace {

void HUDPauseProcessor::OnEnable() {
    EventMap->Map(ui::ScreenEvent::Shown, this, [this](const ui::ScreenBase* screen) { OnScreen("OnScreenShown", *screen); });
    EventMap->Map(ui::ScreenEvent::Hidden, this, [this](const ui::ScreenBase* screen) { OnScreen("OnScreenHidden", *screen); });
    EventMap->Map(ui::PopupEvent::Open, this, [this](const ui::PopupBase*) { Follow(); });
    EventMap->Map(ui::PopupEvent::Closed, this, [this](const ui::PopupBase*) { Follow(); });
}

void HUDPauseProcessor::OnScreen(const char* what, const ui::ScreenBase& screen) {
    Log.Debug("{0}: {1}, {2}", what, screen.name, ScreensController->ScreensOnSceneCount());
    Follow();
}

void HUDPauseProcessor::Follow() {
    // During a lesson its own screen must be active; elsewhere any screen on the scene counts as a
    // menu.
    const bool isInMenu = Mediator->IsMemoryPalaceLessonStep() ? !ScreensController->CheckScreenIsActive(ui::Screens::LessonMemoryPalace)
                                                               : ScreensController->ScreensOnSceneCount() > 0;
    View->SetPaused(isInMenu || PopupController->HasOpenPopups());
}

void HUDSoundProcessor::OnEnable() {
    PlayAt(EngineEvent::WrongItemNotPlaced, HUDSound::WrongItem);
    PlayAt(EngineEvent::TooBigItemNotPlaced, HUDSound::WrongItem);
    PlayAt(EngineEvent::InventoryItemsSelected, HUDSound::ItemSelected);
    PlayAt(HUDEvent::OnTrySwitchMode, HUDSound::SelectMode);
    PlayAt(HUDEvent::OnItemRemoved, HUDSound::ItemRemoved);
    EventMap->Map(EngineEvent::InventoryItemsDeselected, this, [this](const auto&, palace_engine::ItemDeselectReason reason) {
        // Only a deselection by hand is heard.
        if (reason == palace_engine::ItemDeselectReason::Manual) View->PlaySound(HUDSound::ItemDeselected);
    });
}
}
