/*
 * Reads the typed text through records::numberIn, which decides both whether the text is valid and
 * what number is judged.
 */
#include "lesson_screens/view/numbers/lesson_numbers_screen.h"
#include "records/steps/typed_answers.h"

namespace lesson_screens {

void LessonNumbersScreenView::SetContent(const records::LessonStepDataNumbers& step) {
    content = step;
    SetHeader(step.numberQuestion, step.numberPrompt);
}

bool LessonNumbersScreenView::InputIsValid() const { return records::numberIn(inputField->GetText()).has_value(); }

JudgedAnswer LessonNumbersScreenView::GetAnswer() const {
    const auto number = records::numberIn(inputField->GetText());
    // Without a number there is nothing to judge, so the answer is wrong at once.
    if (!number) return {-1, false};
    return {*number, records::judgeNumber(content, *number)};
}

void LessonNumbersScreenMediator::OnAwake() {
    View->SetContent(StepData);
    View->SetMainButtonEnabled(false);
    Ready();
}

void LessonNumbersScreenMediator::OnEnabled() {
    // Once the step is answered, the button is enabled after an edit whatever the field holds;
    // before that, only a readable number enables it.
    EventMap->Map(*View, LessonNumbersScreenView::OnInputEndEdit, this,
                  [this](const QString&) { View->SetMainButtonEnabled(IsAnswered() || View->InputIsValid()); });
}
}
