/*
 * Declares a processor that pauses the view under menus and popups and one that ties events to
 * sounds.
 */
#pragma once
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "ui/screens/screens_controller.h"

namespace palace {

// Voice and countdown wait while a menu or any popup lies over the palace.
class HUDPauseProcessor final : public HUDProcessorBase {
    void OnEnable() override;
    void OnScreen(const char* what, const ui::ScreenBase& screen);
    void Follow();

    Inject<ui::IScreensController> ScreensController{this};
};

class HUDSoundProcessor final : public HUDProcessorBase {
    void PostConstruct() override { Engine->SetPuzzleMusic(MindPalaceHUDView::ClipPuzzleMusic()); }
    void OnEnable() override;

    // The event's argument types are deduced and ignored, so events of different shapes can share
    // this one handler.
    template <class... Ts> void PlayAt(const Event<Ts...>& event, HUDSound sound) {
        EventMap->Map(event, this, [this, sound](const Ts&...) { View->PlaySound(sound); });
    }
};
}
