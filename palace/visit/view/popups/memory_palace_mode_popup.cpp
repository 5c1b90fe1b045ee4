/*
 * Offers the palace modes and reports the chosen one. Each button sends the same event with its
 * own mode, which the mediator hands to the popup's data before closing.
 */
#include "palace/visit/view/popups/memory_palace_mode_popup.h"

namespace palace {

void MemoryPalaceModePopupView::Configure(const MemoryPalaceModePopupData& data) {
    const auto offer = [&](Button& button, MemoryPalaceMode mode) {
        button.SetInteractable(!data.NonAvailableModes.contains(mode));
        button.SetProperty("selected", mode == data.currentMode);
        button.SetProperty("tag", data.GetModeTag(mode));
        // The mode is bound along with the event, so one handler serves the five buttons.
        BindTorvikEvent(button.OnClick, OnButtonClick, mode);
    };
    offer(*buttonExploration, MemoryPalaceMode::Exploration);
    offer(*buttonSingleRoom, MemoryPalaceMode::SingleRoom);
    offer(*buttonSequential, MemoryPalaceMode::Sequential);
    offer(*buttonEntirePalace, MemoryPalaceMode::EntirePalace);
    offer(*buttonCreation, MemoryPalaceMode::Creation);
    // Creation disappears when it is not available, where the other modes stay visible but can't
    // be pressed. It has to follow the offer that sets this.
    buttonCreation->SetActive(buttonCreation->IsInteractable());
    popupBar->OfferModeButton();
    // Pressing the mode button again dismisses the menu.
    BindTorvikEvent(popupBar->OnModeMenu, OnClose);
}

void MemoryPalaceModePopupMediator::OnViewEnable() {
    EventMap->Map(*View, MemoryPalaceModePopupView::OnButtonClick, this, [this](MemoryPalaceMode mode) {
        if (View->InputBlocked()) return;
        Data->OnMode(mode);
        View->Close();
    });
    EventMap->Map(*View, ui::PopupView::OnHidden, this, [this] { Data->OnClosed(); });
    View->Configure(*Data);
}
}
