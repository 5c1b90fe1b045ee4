/*
 * Splits the pause menu into a view that only raises events and a mediator that acts on them
 * through the screens controller and the engine.
 */
#pragma once
#include "palace_engine/memory_palace_engine.h"
#include "ui/screens/screen_mediator.h"

namespace palace {

class MindPalacePauseScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnResume{type<MindPalacePauseScreenView>, "OnResume"};
    inline static constexpr Event<> OnSettings{type<MindPalacePauseScreenView>, "OnSettings"};
    inline static constexpr Event<> OnExitPalace{type<MindPalacePauseScreenView>, "OnExitPalace"};

private:
    bool ManageAudioListener() const override { return false; }
    void PostConstruct() override;

    Widget<Button> buttonResume{this, "resume"}, buttonSettings{this, "settings"}, buttonExit{this, "exit"};
};

class MindPalacePauseScreenMediator final : public ui::ScreenMediator<MindPalacePauseScreenView> {
    void OnViewEnable() override;
    void OnBack() override;
    /* Asked before each action, since the menu stays beneath the settings screen and its events
       could still arrive. */
    bool IsInFront() const { return ScreensController->CheckScreenIsOnTop(*View); }

    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}
