#pragma once
#include "palace/visit/memory_palace_loading_component.h"
#include "palace_engine/memory_palace_engine.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/screen_mediator.h"

namespace palace {

class MindPalaceLoadingScreenView final : public ui::ScreenViewCanvas {
public:
    Widget<Label> textPalaceName{this, "palace"};
    Widget<MemoryPalaceLoadingComponent> progress{this, "progress"};

private:
    void PostConstruct() override {
        BindTorvikEvent(buttonBack->OnClick, OnBack);
        BindTorvikEvent(buttonCancel->OnClick, OnBack);
    }

    Widget<Button> buttonBack{this, "back"}, buttonCancel{this, "cancel"};
};

class MindPalaceLoadingScreenMediator final : public ui::ScreenMediator<MindPalaceLoadingScreenView> {
    void OnViewEnable() override {
        if (const auto* palace = Engine->CurrentPalaceInfo()) View->textPalaceName->SetText(palace->name);
        EventMap->Map(palace_engine::MemoryPalaceEngineEvent::PalaceEnterProgress, this,
                      [this](const AssetBundleInfo::Ptr& bundle) { View->progress->UpdateProgress(*bundle); });
    }

    void OnBack() override {
        using ui::GenericPopupButton;
        const auto onAnswer = [this](GenericPopupButton button) {
            if (button == GenericPopupButton::Yes) Engine->CancelEntering();
        };
        PopupController->Open(ui::Popups::Generic, ui::GenericPopupData::New("Do you want to stop loading?", {})
                                                       .SetButtons(GenericPopupButton::Yes | GenericPopupButton::Cancel)
                                                       .SetYesLabel("Yes, stop it")
                                                       .SetCancelLabel("Continue loading")
                                                       .OnClose({this, onAnswer}));
    }

    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}
