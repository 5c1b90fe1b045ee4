#pragma once
#include "ui/widgets/button_view.h"

namespace ui {

enum class ButtonRichAction { None = 1, PointerEnter, PointerExit, PointerDown, PointerUp, Click };

// A button that tells everything a finger does through one signal. The "detected" states last through the handlers of
// what ends them.
class ButtonRich final : public ButtonView {
public:
    ButtonRichAction CurrentAction() const { return action; }
    bool IsPointerOver() const { return over; }
    bool IsPointerOverDetected() const { return over || action == ButtonRichAction::PointerExit; }
    bool IsPointerDown() const { return Item().IsPressed(); }
    bool IsPointerDownDetected() const { return IsPointerDown() || action == ButtonRichAction::PointerUp; }
    bool IsClickDetected() const { return action == ButtonRichAction::Click; }
    Signal<> onOver, onOut, onDown, onUp;
    Signal<ButtonRich*> onAction; // after each of these, and after onClick

private:
    void PostConstruct() override;
    void Clicked() override { Act(ButtonRichAction::Click, onClick); }
    void Act(ButtonRichAction what, Signal<>& signal);
    ButtonRichAction action = ButtonRichAction::None;
    bool over = false;
};
}
