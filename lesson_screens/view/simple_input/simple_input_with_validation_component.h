#pragma once
#include "ui/widgets/judged_input_view.h"

namespace lesson_screens {

// A field to type an answer in, which can show its verdict.
class SimpleInputWithValidationComponent final : public ui::JudgedInputView<InputField> {
public:
    Signal<QString> OnEditEnd;

    QString GetText() const { return Item().Text().trimmed(); }
    bool IsFilled() const { return !GetText().isEmpty(); }
    void Validate(bool isCorrect); // it also bounces or shakes

private:
    void PostConstruct() override;
    void OnEndEdit(const QString& text, EndEditReason);
    QString placeholder; // the template's; it goes while the field is in use
};
}
