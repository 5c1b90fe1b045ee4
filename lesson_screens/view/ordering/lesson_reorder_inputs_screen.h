/*
 * A list of input fields, judged by text and, in strict order mode, dragged into place. The view
 * fills itself in a coroutine, gathers the texts by place and marks its rows; the mediator
 * supplies the step and the closing statements.
 */
#pragma once
#include "lesson_screens/view/ordering/reorder_system_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/ordering_and_numbers.h"

namespace lesson_screens {

class ReorderInputsItemComponent final : public HeldItem {
public:
    InputField& Input() const { return *inputField; }

private:
    void PostConstruct() override;
    Widget<InputField> inputField{this, "input"};
};

class LessonReorderInputsScreenView final : public LessonStepScreenView {
public:
    // Taken by value because the coroutine can be suspended between rows, when a reference to the
    // caller's object might no longer hold.
    Routine SetContent(records::ReorderInputData step);

    void FinishGesture() override { reorderSystem->LetGo(); }
    bool AllInputsFilled() const override;
    JudgedAnswer GetAnswer() const override; // the typed texts, by their places
    void ValidateAnswers(bool) override;
    void HideValidation() override;
    void HideWrongAnswersValidation() override;
    void BlockInput(bool block) override;

private:
    void OnViewEnable() override;
    std::vector<InputField*> AnswerFields() const override { return AllFields(); }
    QStringList GetInputs() const;
    // The index is that of rows, not the place in the list, so the results can be paired with rows
    // directly.
    std::vector<bool> ValidateInputs() const; // for each of the rows

    Logger Log{this, LogLevel::Warning};
    Widget<ReorderSystemComponent> reorderSystem{this, "reorderSystem"};
    // In the order of making, which dragging does not change; ask reorderSystem for the present
    // place.
    std::vector<ReorderInputsItemComponent*> rows;
    records::ReorderInputData content;
};

class LessonReorderInputsScreenMediator final : public LessonStepScreenMediator<LessonReorderInputsScreenView, records::ReorderInputData> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    QString GetCorrectStatementText(bool correct) const override { return correct ? StepData.answerText : StepData.wrongAnswerText; }
};
}
