/*
 * Adds the palace bar's settings to what the generic popup already shows.
 */
#include "palace/visit/view/popups/memory_palace_generic_popup.h"

namespace palace {

void MemoryPalaceGenericPopupView::ShowData(const MemoryPalaceGenericPopupData& data) {
    GenericPopupView::ShowData(data);
    if (data.MenuButtonDisabled) popupBar->HideMenu();
    // Set in both cases, so false takes the balance away again.
    dynamic_cast<Panel&>(popupBar->Node()).SetProperty("showsBalance", data.LociBalanceInPalaces);
}
}
