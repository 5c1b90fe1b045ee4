#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// An input whose answer is marked right or wrong.
template <class W> class JudgedInputView : public WidgetView<W> {
public:
    void Validate(bool isCorrect) { this->Item().SetState(isCorrect ? "right" : "wrong"); }
    void HideValidation() { this->Item().SetState({}); }
    void BlockInput(bool block) { this->Item().SetInteractable(!block); }
};
}
