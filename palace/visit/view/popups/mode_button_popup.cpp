/*
 * Offers the HUD's mode button on the popup bar and closes the popup once it is used.
 */
#include "palace/visit/view/popups/mode_button_popup.h"

namespace palace {

void ModeButtonPopupView::OnViewEnable() {
    DismissiblePopupView::OnViewEnable();
    popupBar->OfferModeButton();
    BindTorvikEvent(popupBar->OnModeMenu, [this] {
        if (InputBlocked()) return;
        popupBar->HUD().OnModeSelect();
        Dispatch(OnClose);
    });
}
}
