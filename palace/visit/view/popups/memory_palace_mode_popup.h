#pragma once
#include "palace/visit/popup_data.h"
#include "palace/visit/view/palace_popup_bar.h"
#include "ui/popups/dismissible_popup_view.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

class MemoryPalaceModePopupView final : public ui::DismissiblePopupView {
public:
    inline static constexpr Event<MemoryPalaceMode> OnButtonClick{type<MemoryPalaceModePopupView>, "OnButtonClick"};

    void Configure(const MemoryPalaceModePopupData& data) {
        const auto offer = [&](Button& button, MemoryPalaceMode mode) {
            button.SetInteractable(!data.NonAvailableModes.contains(mode));
            button.SetProperty("selected", mode == data.currentMode);
            button.SetProperty("tag", data.GetModeTag(mode));
            BindTorvikEvent(button.OnClick, OnButtonClick, mode);
        };
        offer(*buttonExploration, MemoryPalaceMode::Exploration);
        offer(*buttonSingleRoom, MemoryPalaceMode::SingleRoom);
        offer(*buttonSequential, MemoryPalaceMode::Sequential);
        offer(*buttonEntirePalace, MemoryPalaceMode::EntirePalace);
        offer(*buttonCreation, MemoryPalaceMode::Creation);
        buttonCreation->SetActive(buttonCreation->IsInteractable());
        popupBar->OfferModeButton();
        BindTorvikEvent(popupBar->OnModeMenu, OnClose);
    }

private:
    Widget<Button> buttonExploration{this, "exploration"}, buttonSingleRoom{this, "singleRoom"}, buttonSequential{this, "sequential"};
    Widget<Button> buttonEntirePalace{this, "entirePalace"}, buttonCreation{this, "creation"};
    Widget<PalacePopupBar> popupBar{this, "popupBar"};
};

class MemoryPalaceModePopupMediator final : public ui::PopupMediator<MemoryPalaceModePopupView> {
    void OnViewEnable() override {
        EventMap->Map(*View, MemoryPalaceModePopupView::OnButtonClick, this, [this](MemoryPalaceMode mode) {
            if (View->InputBlocked()) return;
            Data->OnMode(mode);
            View->Close();
        });
        EventMap->Map(*View, ui::PopupView::OnHidden, this, [this] { Data->OnClosed(); });
        View->Configure(*Data);
    }

    Inject<MemoryPalaceModePopupData> Data{this};
};
}
