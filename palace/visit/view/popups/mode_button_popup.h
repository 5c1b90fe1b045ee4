#pragma once
#include "palace/visit/view/palace_popup_bar.h"
#include "ui/popups/dismissible_popup_view.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

// A popup above which the HUD's mode button stays in reach. It makes way for the choice of modes.
class ModeButtonPopupView : public ui::DismissiblePopupView {
    void OnViewEnable() override {
        DismissiblePopupView::OnViewEnable();
        popupBar->OfferModeButton();
        BindTorvikEvent(popupBar->OnModeMenu, [this] {
            if (InputBlocked()) return;
            popupBar->HUD().OnModeSelect();
            Dispatch(OnClose);
        });
    }

    Widget<PalacePopupBar> popupBar{this, "popupBar"};
};
}
