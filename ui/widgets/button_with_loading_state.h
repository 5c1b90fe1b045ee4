#pragma once
#include "ui/widgets/button_view.h"

namespace ui {

enum class ButtonState { Normal, Loading };

// A button that sends a request: while that runs it shows a spinner and ignores clicks.
class ButtonWithLoadingState final : public ButtonView {
public:
    const QString& Label() const { return Item().Text(); }
    void SetLabel(const QString& text) { Item().SetText(text); }
    void SetState(ButtonState state);
    void SetNormalState() { SetState(ButtonState::Normal); }
    void SetLoadingState() { SetState(ButtonState::Loading); }
    // Whether clicks count. The looks stay as they are.
    void Enable() { isEnabled = true; }
    void Disable() { isEnabled = false; }
    Signal<ButtonWithLoadingState*> onClickWithButton; // after onClick

private:
    void OnViewEnable() override;
    void Clicked() override;
    bool isEnabled = true;
};
}
