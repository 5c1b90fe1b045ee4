/*
 * Adds to a judged input its text without blanks at either end, and a signal when an edit ends,
 * whatever the reason.
 */
#pragma once
#include "ui/widgets/judged_input_view.h"

namespace ui {

class InputFieldWithOutlineValidationComponent final : public JudgedInputView<InputField> {
public:
    QString GetText() const { return Item().Text().trimmed(); }
    Signal<> OnEditEnd;

private:
    void PostConstruct() override {
        BindTorvikEvent(Item().OnEndEdit, [this](const QString&, EndEditReason) { OnEditEnd(); });
    }
};
}
