/*
 * Declares the step that asks for typed text: the mediator fills the view, checks what was entered
 * and passes it on as the answer.
 */
#pragma once
#include "onboarding/quiz/view/quiz_step_content.h"
#include "services/validation/validation_controller.h"
#include "ui/widgets/input_field_with_error.h"

namespace onboarding {

class QuizInputContentView final : public QuizStepContentView {
public:
    void SetContent(records::QuizStepInputType inputType, const QString& text);
    // As typed, blanks included; the mediator trims it.
    const QString& Text() const { return input->Text(); }
    void ShowError(const QString& message); // until the text changes

private:
    void PostConstruct() override;
    void OnViewStart() override;
    Widget<ui::InputFieldWithError> input{this, "input"};
};

class QuizInputContentMediator final : public QuizStepContentMediator<QuizInputContentView> {
    Inject<services::IValidationController> ValidationController{this};
    // An empty text leaves the continue button off until something is typed.
    void SetView(const records::QuizStepData& step) override { View->SetContent(step.InputType, {}); }
    // An earlier answer fills the field, which turns the button on at once.
    void SetViewAnswered(const records::QuizStepData& step, const QuizAnswerData& answer) override {
        View->SetContent(step.InputType, answer.Input);
    }
    void OnContinue() override;
    QString FaultOf(const QString& text) const; // empty when there is none
};
}
