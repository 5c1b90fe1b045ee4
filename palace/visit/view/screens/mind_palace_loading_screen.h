#pragma once
#include "engine_layer/logger.h"
#include "palace/visit/memory_palace_loading_component.h"
#include "palace_engine/memory_palace_engine.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/screen_mediator.h"

namespace palace {

class MindPalaceLoadingScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnCancel{type<MindPalaceLoadingScreenView>, "OnCancel"};

    Widget<Label> textPalaceName{this, "palace"};
    Widget<MemoryPalaceLoadingComponent> progress{this, "progress"};

private:
    void PostConstruct() override {
        BindTorvikEvent(buttonBack->OnClick, OnCancel);
        BindTorvikEvent(buttonCancel->OnClick, OnCancel);
    }

    Widget<Button> buttonBack{this, "back"}, buttonCancel{this, "cancel"};
};

class MindPalaceLoadingScreenMediator final : public ui::ScreenMediator<MindPalaceLoadingScreenView> {
    void OnViewEnable() override {
        if (const auto* palace = Engine->CurrentPalaceInfo()) View->textPalaceName->SetText(palace->name);
        EventMap->Map(palace_engine::MemoryPalaceEngineEvent::PalaceEnterProgress, this, [this](const AssetBundleInfo::Ptr& bundle) {
            Log.Debug("OnLoadingProgress: {0}", bundle->LoadingProgress);
            View->progress->UpdateProgress(*bundle);
        });
        EventMap->Map(*View, MindPalaceLoadingScreenView::OnCancel, this, &MindPalaceLoadingScreenMediator::OnBack);
    }

    void OnBack() override {
        using ui::GenericPopupButton;
        if (PopupController->HasOpenPopups()) return;
        const auto onAnswer = [this](GenericPopupButton button) {
            if (button == GenericPopupButton::Yes) Engine->CancelEntering();
        };
        PopupController->Open(ui::Popups::Generic, ui::GenericPopupData::New("Do you want to stop loading?", {})
                                                       .SetButtons(GenericPopupButton::Yes | GenericPopupButton::Cancel)
                                                       .SetYesLabel("Yes, stop it")
                                                       .SetCancelLabel("Continue loading")
                                                       .OnClose({this, onAnswer}));
    }

    Logger Log{this, LogLevel::Warning};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}
