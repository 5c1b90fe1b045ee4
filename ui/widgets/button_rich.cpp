/*
 * Passes the button's pointer events to a signal of their own and then to the common one, all
 * through Act.
 */
#include "ui/widgets/button_rich.h"

namespace ui {

void ButtonRich::PostConstruct() {
    using enum ButtonRichAction;
    BindTorvikEvent(Item().OnPointerEnter, [this] { Act(PointerEnter, onOver); });
    BindTorvikEvent(Item().OnPointerExit, [this] { Act(PointerExit, onOut); });
    BindTorvikEvent(Item().OnPointerDown, [this](const TouchArea::Touch&) { Act(PointerDown, onDown); });
    BindTorvikEvent(Item().OnPointerUp, [this](const TouchArea::Touch&) { Act(PointerUp, onUp); });
    ButtonView::PostConstruct();
}

void ButtonRich::Act(ButtonRichAction what, Signal<>& signal) {
    action = what;
    // Changed before the handlers run: on exit they already see false, and only the action still
    // tells that the pointer was there.
    if (what == ButtonRichAction::PointerEnter) over = true;
    if (what == ButtonRichAction::PointerExit) over = false;
    signal.Announce("button");
    onAction.Announce("button", this);
    action = ButtonRichAction::None;
}
}
