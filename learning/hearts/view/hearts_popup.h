/*
 * Declares a dismissible popup with a hearts bar, and the mediator that feeds the bar from the
 * hearts controller.
 */
#pragma once
#include "learning/hearts/hearts_bar_component.h"
#include "learning/hearts/hearts_controller.h"
#include "ui/popups/dismissible_popup_view.h"
#include "ui/popups/popup_mediator.h"

namespace learning {

class HeartsPopupView final : public ui::DismissiblePopupView {
public:
    /* Public because the mediator updates the bar directly. */
    Widget<HeartsBarComponent> heartsBar{this, "hearts"};
};

class HeartsPopupMediator final : public ui::PopupMediator<HeartsPopupView> {
    void OnViewEnable() override;

    Inject<IHeartsController> HeartsController{this};
};
}
