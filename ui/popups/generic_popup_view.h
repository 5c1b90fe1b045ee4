#pragma once
#include "ui/controls/canvas_scaler.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/popups/popup_view.h"

namespace ui {

// A title, a message and up to three buttons. Other message popups derive from it.
class GenericPopupView : public PopupView {
public:
    inline static constexpr Event<GenericPopupButton> OnButtonClick{type<GenericPopupView>, "OnButtonClick"};
    void ShowData(const GenericPopupData& data);

protected:
    void OnViewEnable() override;
    void OnViewDisable() override;
    // Held upright, the popup grows with the width of the screen.
    virtual void UpdateCanvasScaler();

private:
    Widget<Label> textTitle{this, "title"};
    Widget<Label> textMessage{this, "message"};
    Widget<Button> buttonYes{this, "yes"};
    Widget<Button> buttonNo{this, "no"};
    Widget<Button> buttonCancel{this, "cancel"};
    BorrowedMatch match;
};
}
