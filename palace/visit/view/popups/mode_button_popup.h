#pragma once
#include "palace/visit/view/palace_popup_bar.h"
#include "ui/popups/dismissible_popup_view.h"

namespace palace {

// A popup above which the HUD's mode button stays in reach. It makes way for the choice of modes.
class ModeButtonPopupView : public ui::DismissiblePopupView {
protected:
    void OnViewEnable() override;

private:
    Widget<PalacePopupBar> popupBar{this, "popupBar"};
};
}
