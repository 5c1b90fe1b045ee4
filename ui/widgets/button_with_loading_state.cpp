/*
 * Lets one flag decide whether clicks count, and a change of state sets both it and the spinner.
 */
#include "ui/widgets/button_with_loading_state.h"

namespace ui {

void ButtonWithLoadingState::SetState(ButtonState state) {
    if (state != ButtonState::Normal && state != ButtonState::Loading) throw std::out_of_range("state");
    isEnabled = state == ButtonState::Normal;
    Item().SetProperty("loading", !isEnabled);
}

void ButtonWithLoadingState::OnViewEnable() {
    // A button hidden while loading must still be loading when it is shown again.
    if (isEnabled) SetNormalState();
}

void ButtonWithLoadingState::Clicked() {
    if (!isEnabled) return;
    onClick();
    onClickWithButton(this);
}
}
