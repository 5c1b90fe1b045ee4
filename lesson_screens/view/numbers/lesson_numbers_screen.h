/*
 * Asks for a single number in one input field. The end of an edit is passed on as an event of the
 * view, which the mediator maps to switch the main button. Answers are judged against the copy of
 * the step that SetContent stores, so it has to be called before GetAnswer.
 */
#pragma once
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "lesson_screens/view/simple_input/simple_input_with_validation_component.h"
#include "records/steps/ordering_and_numbers.h"

namespace lesson_screens {

class LessonNumbersScreenView final : public LessonStepScreenView {
public:
    // Static, so it names the event and not a particular view; the mediator gives the view as well
    // when it maps it.
    inline static constexpr Event<QString> OnInputEndEdit{type<LessonNumbersScreenView>, "OnInputEndEdit"};

    void SetContent(const records::LessonStepDataNumbers& step);
    bool InputIsValid() const;

    JudgedAnswer GetAnswer() const override; // the number as a text, or -1 for none
    // Judges the present text afresh and ignores the flag, so a text that is no number is marked
    // as wrong.
    void ValidateAnswers(bool) override { inputField->Validate(GetAnswer().isCorrect); }
    void HideValidation() override { inputField->HideValidation(); }
    void BlockInput(bool block) override { inputField->BlockInput(block); }

private:
    void OnViewEnable() override { BindTorvikEvent(inputField->OnEditEnd, OnInputEndEdit); }
    std::vector<InputField*> AnswerFields() const override { return AllFields(); }
    bool MainButtonEnabledAfterEdit() const override { return InputIsValid(); }

    Widget<SimpleInputWithValidationComponent> inputField{this, "answer"};
    records::LessonStepDataNumbers content;
};

class LessonNumbersScreenMediator final : public LessonStepScreenMediator<LessonNumbersScreenView, records::LessonStepDataNumbers> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    void OnEnabled() override;
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.numberAnswerText : StepData.numberWrongAnswerText;
    }
};
}
