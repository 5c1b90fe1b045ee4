/*
 * Asks the user to put something into one of two categories. It is a multiple choice with two
 * options and a single selection, so choosing and marking come from the shared classes. Only the
 * form of the answer and the texts differ.
 */
#pragma once
#include "lesson_screens/view/multiple_choice/lesson_multiple_choice_screen_mediators.h"
#include "records/steps/films_and_words.h"

namespace lesson_screens {

class LessonCategoriseScreenView final : public LessonMultipleChoiceScreenView {
    /* Keeps the inherited judgement but replaces the list of ids with the verdict, so a right
       choice is answered with true. */
    JudgedAnswer GetAnswer() const override {
        const bool isCorrect = LessonMultipleChoiceScreenView::GetAnswer().isCorrect;
        return {isCorrect, isCorrect};
    }
};

class LessonCategoriseScreenMediator final : public ChoiceStepMediator<LessonCategoriseScreenView, records::LessonStepDataCategorise> {
    bool BackButtonEnabled() const override { return IsAnswered(); }

    void OnAwake() override {
        AskFor(StepData.categoriseStatement, StepData.categorisePrompt);
        /* The positive label is the correct option, so choosing the negative one makes the answer
           wrong. */
        View->SetMultipleChoiceTextsItems({{StepData.categorisePositive, true}, {StepData.categoriseNegative, false}},
                                          MultipleChoiceSystemMode::Single);
        Ready();
    }

    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.categoriseAnswerText : StepData.categoriseWrongAnswerText;
    }
};
}
