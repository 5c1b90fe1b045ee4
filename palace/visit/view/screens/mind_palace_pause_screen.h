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
    void PostConstruct() override {
        BindTorvikEvent(buttonResume->OnClick, OnResume);
        BindTorvikEvent(buttonSettings->OnClick, OnSettings);
        BindTorvikEvent(buttonExit->OnClick, OnExitPalace);
    }

    Widget<Button> buttonResume{this, "resume"}, buttonSettings{this, "settings"}, buttonExit{this, "exit"};
};

class MindPalacePauseScreenMediator final : public ui::ScreenMediator<MindPalacePauseScreenView> {
    void OnViewEnable() override {
        EventMap->Map(*View, MindPalacePauseScreenView::OnResume, this, &MindPalacePauseScreenMediator::OnBack);
        EventMap->Map(*View, MindPalacePauseScreenView::OnSettings, this, [this] {
            if (IsInFront())
                ScreensController->Show(ui::Screens::MindPalaceSettings, ui::Transition::BottomToTop, ui::ScreenBehavior::OpenOnTop);
        });
        EventMap->Map(*View, MindPalacePauseScreenView::OnExitPalace, this, [this] {
            if (IsInFront()) Engine->Exit();
        });
    }

    void OnBack() override {
        if (IsInFront()) ScreensController->Hide(ui::Screens::MindPalacePause, ui::Transition::BottomToTop);
    }

    bool IsInFront() const { return ScreensController->CheckScreenIsOnTop(*View); }

    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}
