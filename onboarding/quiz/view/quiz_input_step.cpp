/*
 * Lets the user type an answer and hands it on once it passes validation. The view enables its
 * button while there is text, and a submit leads to the mediator's OnContinue. That either shows a
 * fault, which disables the button until the text changes, or passes on the trimmed text as the
 * answer.
 */
#include "onboarding/quiz/view/quiz_input_step.h"

namespace onboarding {

void QuizInputContentView::PostConstruct() {
    BindTorvikEvent(input->Item().OnValueChanged, [this](const QString& text) {
        input->HideError();
        buttonContinue->SetInteractable(!text.isEmpty());
    });
    BindTorvikEvent(input->Item().OnEndEdit, [this](const QString&, EndEditReason reason) {
        // After an error the button is off, so another submit just puts the focus back in the
        // field.
        if (reason == EndEditReason::Submitted) buttonContinue->IsInteractable() ? Dispatch(OnContinue) : input->Item().Select();
    });
    QuizStepContentView::PostConstruct();
}

void QuizInputContentView::OnViewStart() {
    if (input->Item().IsActive()) input->Item().Select();
}

void QuizInputContentView::SetContent(records::QuizStepInputType inputType, const QString& text) {
    using enum records::QuizStepInputType;
    Rect().SetProperty("asks", inputType == Name ? "name" : inputType == Email ? "email" : "");
    input->SetActive(inputType != None);
    input->Item().SetTextSilent(text);
    // The silent change above doesn't go through the OnValueChanged handler, so the button is set
    // here.
    buttonContinue->SetInteractable(!text.isEmpty());
}

void QuizInputContentView::ShowError(const QString& message) {
    input->ShowError(message);
    input->Item().Select();
    buttonContinue->Disable();
}

void QuizInputContentMediator::OnContinue() {
    // Three blanks enable the button, but they are trimmed to an empty text before the check.
    const QString text = View->Text().trimmed();
    if (const QString fault = FaultOf(text); !fault.isEmpty()) return View->ShowError(fault);
    NextStepWithAnswer({.Input = text});
}

QString QuizInputContentMediator::FaultOf(const QString& text) const {
    const auto message = [](services::Validation check, const char* ifEmpty, const char* ifInvalid) {
        return check ? "" : check.reason == services::ValidationFailReason::EmptyValue ? ifEmpty : ifInvalid;
    };
    switch (Data->StepData.InputType) {
        case records::QuizStepInputType::Name:
            return message(ValidationController->ValidateName(text), "Enter a name", "Invalid name");
        case records::QuizStepInputType::Email:
            return message(ValidationController->ValidateEmail(text), "Enter an email", "Invalid email");
        // An input type without a rule passes with any text.
        default:
            return {};
    }
}
}
