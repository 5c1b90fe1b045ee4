/*
 * Asks for a long number cell by cell. The base view holds the grid and the correct number and
 * does the filling, judging and marking; the derived views add the way of typing and say what an
 * empty cell becomes in the answer. Each mediator fills its view from the step's data and picks
 * the closing statement by whether the answer was correct.
 */
#pragma once
#include "lesson_screens/view/numbers/digits_grid_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/ordering_and_numbers.h"

namespace lesson_screens {

// A long number, asked for a character at a time.
class LessonDigitsScreenView : public LessonStepScreenView {
public:
    // An override has to call this version before it selects a cell, since the cells are made
    // here.
    virtual void SetContent(const QString& question, const QString& instruction, const QString& number);

    bool AllInputsFilled() const override { return grid->AllItemsFilled(); }
    JudgedAnswer GetAnswer() const override;
    // The flag is not used: the grid marks right and wrong cells by its own comparison.
    void ValidateAnswers(bool) override { grid->Validate(); }
    void HideValidation() override { grid->HideValidation(false); }
    void HideWrongAnswersValidation() override;

protected:
    Widget<DigitsGridComponent> grid{this, "digits"};
    QString correctNumber;

private:
    // An empty text lets the characters behind the gap move up, while a blank keeps each at its
    // own position.
    virtual QString EmptyCell() const = 0; // in the answer
};

// With keys of its own for 0, 1 and clearing.
class LessonBinaryDigitsScreenView final : public LessonDigitsScreenView {
public:
    void SetContent(const QString& question, const QString& instruction, const QString& number) override;
    void BlockInput(bool block) override;

private:
    QString EmptyCell() const override { return {}; }
    void OnViewEnable() override;
    void ShowKeys();

    Widget<Button> zeroButton{this, "zero"};
    Widget<Button> oneButton{this, "one"};
    Widget<Button> clearButton{this, "clear"};
    // Kept because ShowKeys also runs at every change of selection, and would otherwise enable the
    // buttons again in the middle of a block.
    bool isBlocked = false;
};

// With the device's keyboard, which types into one unseen field at the selected cell.
class LessonAdvancedNumberScreenView final : public LessonDigitsScreenView {
public:
    void BlockInput(bool block) override;

private:
    QString EmptyCell() const override { return " "; }
    std::vector<InputField*> AnswerFields() const override { return AllFields(); }
    void OnViewEnable() override;
    void OnValueChanged(const QString& text);
    void FollowSelection();

    Widget<InputField> inputField{this, "input"};
};

class LessonBinaryDigitsScreenMediator final
    : public LessonStepScreenMediator<LessonBinaryDigitsScreenView, records::LessonStepDataBinaryDigits> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.binaryDigitsAnswerText : StepData.binaryDigitsWrongAnswerText;
    }
};

class LessonAdvancedNumberScreenMediator final
    : public LessonStepScreenMediator<LessonAdvancedNumberScreenView, records::LessonStepDataAdvancedNumber> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.numberAdvancedAnswerText : StepData.numberAdvancedWrongAnswerText;
    }
};
}
