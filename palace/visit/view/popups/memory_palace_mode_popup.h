#pragma once
#include "palace/visit/hud_mediator_behaviour.h"
#include "palace/visit/popup_data.h"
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
            BindTorvikEvent(button.OnClick, OnButtonClick, mode);
        };
        offer(*buttonExploration, MemoryPalaceMode::Exploration);
        offer(*buttonSingleRoom, MemoryPalaceMode::SingleRoom);
        offer(*buttonSequential, MemoryPalaceMode::Sequential);
        offer(*buttonEntirePalace, MemoryPalaceMode::EntirePalace);
        offer(*buttonCreation, MemoryPalaceMode::Creation);
        buttonCreation->SetActive(buttonCreation->IsInteractable());
    }

private:
    Widget<Button> buttonExploration{this, "exploration"}, buttonSingleRoom{this, "singleRoom"}, buttonSequential{this, "sequential"};
    Widget<Button> buttonEntirePalace{this, "entirePalace"}, buttonCreation{this, "creation"};
};

class MemoryPalaceModePopupMediator final : public ui::PopupMediator<MemoryPalaceModePopupView> {
    void OnViewEnable() override {
        EventMap->Map(*View, MemoryPalaceModePopupView::OnButtonClick, this, [this](MemoryPalaceMode mode) {
            if (View->InputBlocked()) return;
            Data->OnMode(mode);
            View->Close();
        });
        View->Configure(*Data);
    }

    Inject<MemoryPalaceModePopupData> Data{this};
};
}
