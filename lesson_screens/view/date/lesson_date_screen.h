/*
 * Declares the date step as a view that reads and judges the inputs and a mediator that feeds it
 * the step and controls its button. The view reports validity by an event, and the base classes
 * reach the rest through the overrides.
 */
#pragma once
#include <QLocale>
#include "lesson_screens/view/date/date_answer.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "ui/widgets/drop_down_component.h"
#include "ui/widgets/input_field_with_outline_validation_component.h"

namespace lesson_screens {

class LessonDateScreenView final : public LessonStepScreenView {
public:
    inline static constexpr Event<bool> OnInputsValidated{type<LessonDateScreenView>, "OnInputsValidated"};

    void SetContent(const records::LessonStepDataDate& step);
    void ArrangeElementsDependingOnCulture(const QLocale& culture);
    /* Tells whether the inputs are well formed, not whether the date is right. It is public so
       that the mediator can ask for a fresh report. */
    void ValidateInput() { Dispatch(OnInputsValidated, InputIsValid()); }

private:
    void OnViewEnable() override;
    std::vector<InputField*> AnswerFields() const override { return AllFields(); }
    bool MainButtonEnabledAfterEdit() const override { return InputIsValid(); }
    /* A negative index means that no month is chosen. The typed parts are checked by InputIsValid. */
    bool AllInputsFilled() const override { return dropDownMonths->GetIndex() >= 0; }
    JudgedAnswer GetAnswer() const override;
    void ValidateAnswers(bool) override;
    void HideValidation() override;
    void BlockInput(bool block) override;

    bool InputIsValid() const;
    /* Reads the inputs anew at each call, so the result fits what they hold at that moment. */
    DateAnswer InputDateIsCorrect() const { return {content, inputDays->GetText(), dropDownMonths->GetIndex(), inputYears->GetText()}; }

    Logger Log{this, LogLevel::Warning};
    Widget<ui::InputFieldWithOutlineValidationComponent> inputDays{this, "day"};
    Widget<ui::DropDownComponent> dropDownMonths{this, "month"};
    Widget<ui::InputFieldWithOutlineValidationComponent> inputYears{this, "year"};
    Widget<Panel> mark{this, "mark"};
    /* Set by SetContent, which must come before validation or judging, as both depend on its mode. */
    records::LessonStepDataDate content;
};

class LessonDateScreenMediator final : public LessonStepScreenMediator<LessonDateScreenView, records::LessonStepDataDate> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    void OnEnabled() override;
    /* The wording comes from the step itself, one text for each outcome. */
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.dateAnswerText : StepData.dateWrongAnswerText;
    }
};
}
