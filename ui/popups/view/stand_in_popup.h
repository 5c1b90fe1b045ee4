/*
 * A plain view with a popup's name and a back button; its mediator runs the opener's callback, if
 * any, once it is hidden.
 */
#pragma once
#include "ui/popups/popup_mediator.h"

namespace ui {

// Serves every popup that has no template yet.
class StandInPopupView final : public PopupView {
    Widget<Label> title{this, "title"};
    Widget<Button> back{this, "back"};
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
};

class StandInPopupMediator final : public PopupMediator<StandInPopupView> {
    // The binder, not a PopupCallback: a popup served here may have other data or none.
    Inject<IInjectionBinder> InjectionBinder{this};
    void OnViewEnable() override;
};
}
