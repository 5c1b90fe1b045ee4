/*
 * Gives the generic popup a palace bar, leaving the rest to the generic base classes.
 */
#pragma once
#include "palace/visit/popup_data.h"
#include "palace/visit/view/palace_popup_bar.h"
#include "ui/popups/generic_popup_mediator.h"

namespace palace {

class MemoryPalaceGenericPopupView final : public ui::GenericPopupView {
public:
    void ShowData(const MemoryPalaceGenericPopupData& data);

private:
    /* Deliberately empty: the base's scaling step does nothing in this popup. */
    void UpdateCanvasScaler() override {}

    Widget<PalacePopupBar> popupBar{this, "popupBar"};
};

/* Needs no body, since the template receives both types. */
class MemoryPalaceGenericPopupMediator final : public ui::GenericPopupMediator<MemoryPalaceGenericPopupView, MemoryPalaceGenericPopupData> {
};
}
