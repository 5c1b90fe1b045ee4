/*
 * Takes the placeholder away during an edit, brings it back if the field is left blank, and
 * animates the verdict.
 */
#include "lesson_screens/view/simple_input/simple_input_with_validation_component.h"
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void SimpleInputWithValidationComponent::PostConstruct() {
    placeholder = Item().Placeholder();
    BindTorvikEvent(Item().OnBeginEdit, [this] { Item().SetPlaceholder({}); });
    BindTorvikEvent(Item().OnEndEdit, &SimpleInputWithValidationComponent::OnEndEdit);
}

void SimpleInputWithValidationComponent::OnEndEdit(const QString& text, EndEditReason) {
    if (!IsFilled()) {
        Item().SetTextSilent({}); // blanks would hide the placeholder
        Item().SetPlaceholder(placeholder);
    }
    // Hands on the text as it was typed: after "  " listeners get the blanks, although the field
    // is now empty.
    OnEditEnd(text);
}

void SimpleInputWithValidationComponent::Validate(bool isCorrect) {
    JudgedInputView::Validate(isCorrect);
    isCorrect ? ui::bounce(Item()) : ui::shake(Item());
}
}
