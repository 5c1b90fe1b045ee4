/*
 * Rows with fixed labels that are dragged into order. The view shuffles and fills them in a
 * coroutine and reports which option stands at each place; the mediator takes the texts out of the
 * step's options, whose order there is the correct one.
 */
#pragma once
#include "lesson_screens/view/ordering/reorder_system_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/ordering_and_numbers.h"

namespace lesson_screens {

class ReorderLabelsItemComponent final : public HeldItem {
public:
    void SetID(int option);
    void SetLabel(const QString& text) { label->SetText(text); }
    int ID() const { return id; } // the place where it belongs

private:
    Widget<Label> label{this, "label"};
    // Until SetID is called it matches no place, as places count from 0.
    int id = -1;
};

class LessonReorderLabelsScreenView final : public LessonStepScreenView {
public:
    // Both are taken by value, so that the coroutine still has them after it has been suspended.
    Routine SetContent(QStringList content, QString question);

    void FinishGesture() override { reorderSystem->LetGo(); }
    JudgedAnswer GetAnswer() const override; // for each place, the option that stands there
    void ValidateAnswers(bool) override;
    void HideValidation() override;
    void HideWrongAnswersValidation() override;
    void BlockInput(bool block) override { reorderSystem->BlockInput(block); }

private:
    void OnViewEnable() override;
    // GetAnswer and the marks share this test, so a row cannot be marked right and yet spoil the
    // answer.
    bool ItemSpotIsCorrect(const ReorderLabelsItemComponent& row) const { return reorderSystem->GetItemOrderIndex(row) == row.ID(); }

    Widget<ReorderSystemComponent> reorderSystem{this, "reorderSystem"};
    std::vector<ReorderLabelsItemComponent*> rows;
};

class LessonReorderLabelsScreenMediator final
    : public LessonStepScreenMediator<LessonReorderLabelsScreenView, records::LessonStepDataReorder> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.reorderTextAnswerText : StepData.reorderTextWrongAnswerText;
    }
};
}
