#pragma once
#include "ui/popups/popup_view.h"

namespace ui {

// A popup made of the kit's DropDownFrame. Its button closes it, and so does a touch beside it.
class DropDownPopupView : public PopupView {
protected:
    void OnViewEnable() override {
        BindTorvikEvent(buttonClose->OnClick, OnClose);
        BindTorvikEvent(overlay->OnPointerClick, [this](const TouchArea::Touch&) { Dispatch(OnClose); });
    }

    void OnViewDisable() override { UnbindAllTorvikEvents(); }

private:
    Widget<Button> buttonClose{this, "close"};
    Widget<TouchArea> overlay{this, "overlay"};
};
}
