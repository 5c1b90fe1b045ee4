/*
 * Shows a question with one field to type in and judges the text. OnAwake turns the main button
 * off and waits for the picture, then OnPicturesLoaded fills the view and calls Ready. After that,
 * the end of an edit passes from the field through OnInputEndEdit to the mediator, which switches
 * the button.
 */
#include "lesson_screens/view/simple_input/lesson_simple_input_screen.h"
#include "records/steps/typed_answers.h"

namespace lesson_screens {

void LessonSimpleInputScreenView::SetContent(const records::LessonStepDataSimpleInput& step) {
    using enum records::SimpleInputStepMode;
    // Any other mode is refused before it is stored, so CurrentInput may take whatever is not TEXT
    // as PASSWORD.
    if (step.InputMode != TEXT && step.InputMode != PASSWORD) throw std::out_of_range("inputMode");
    content = step;
    SetHeader(step.simpleInputQuestion, step.simpleInputPrompt);
    image->Show(step.simpleInputQuestionImageUrl);
    image->SetActive(!step.simpleInputQuestionImageUrl.isEmpty());
    inputField->SetActive(step.InputMode == TEXT);
    inputPasswordField->SetActive(step.InputMode == PASSWORD);
}

void LessonSimpleInputScreenView::OnViewEnable() {
    BindTorvikEvent(inputField->OnEditEnd, OnInputEndEdit);
    BindTorvikEvent(inputPasswordField->OnEditEnd, OnInputEndEdit);
}

SimpleInputWithValidationComponent& LessonSimpleInputScreenView::CurrentInput() const {
    return content.InputMode == records::SimpleInputStepMode::TEXT ? *inputField : *inputPasswordField;
}

JudgedAnswer LessonSimpleInputScreenView::GetAnswer() const {
    // Blank input is not judged: "  " trims to nothing and gives -1 and false.
    if (!InputIsValid()) return {-1, false};
    return {CurrentInput().GetText(), records::judgeSimpleInput(content, CurrentInput().GetText())};
}

void LessonSimpleInputScreenMediator::OnAwake() {
    View->SetMainButtonKind(LessonButtonKind::Submit);
    View->SetMainButtonEnabled(false);
    LoadPictures({StepData.simpleInputQuestionImageUrl}, {this, &LessonSimpleInputScreenMediator::OnPicturesLoaded});
}

void LessonSimpleInputScreenMediator::OnPicturesLoaded() {
    View->SetContent(StepData);
    Ready();
}

void LessonSimpleInputScreenMediator::OnEnabled() {
    // Once answered, the button stays on whatever the field holds, as it is then needed to go on.
    EventMap->Map(*View, LessonSimpleInputScreenView::OnInputEndEdit, this,
                  [this](const QString&) { View->SetMainButtonEnabled(IsAnswered() || View->InputIsValid()); });
}

QString LessonSimpleInputScreenMediator::GetCorrectStatementText(bool correct) const {
    return correct ? StepData.simpleInputAnswerText : StepData.simpleInputWrongAnswerText;
}
}
