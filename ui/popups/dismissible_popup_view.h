#pragma once
#include "ui/popups/popup_view.h"

namespace ui {

// A popup that its button "close" and a touch beside it both close.
class DismissiblePopupView : public PopupView {
protected:
    void OnViewEnable() override {
        BindTorvikEvent(buttonClose->OnClick, OnClose);
        BindTorvikEvent(buttonBackground->OnPointerClick, [this](const TouchArea::Touch&) { Dispatch(OnClose); });
    }

    void OnViewDisable() override { UnbindAllTorvikEvents(); }

private:
    Widget<Button> buttonClose{this, "close"};
    Widget<TouchArea> buttonBackground{this, "overlay"};
};
}
