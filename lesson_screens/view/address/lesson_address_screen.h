/*
 * Declares the view and the mediator of the address step. The view holds the fields and the step's
 * content, whose format decides which of them count; the mediator hands over that content and
 * picks the words that go with the verdict.
 */
#pragma once
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/films_and_words.h"
#include "ui/widgets/drop_down_component.h"
#include "ui/widgets/input_field_with_outline_validation_component.h"

namespace lesson_screens {

class LessonAddressScreenView final : public LessonStepScreenView {
public:
    void SetContent(const records::LessonStepDataAddress& step);
    void Validate();
    void BlockInput(bool block) override;

private:
    using Input = ui::InputFieldWithOutlineValidationComponent;

    void OnViewEnable() override { PassKeysOnFrom(stateDropdown->Item()); }
    std::vector<InputField*> AnswerFields() const override { return AllFields(); }
    bool AllInputsFilled() const override;
    JudgedAnswer GetAnswer() const override;
    void HideValidation() override;

    // Any other format is treated as one of city and zip code.
    bool HasStreet() const { return content.Format == records::AddressFormat::STREET_NUMBER_STREET_NAME_CITY_US_STATE; }
    std::vector<Input*> Inputs() const; // those of the step's format
    records::LessonStepDataAnswerAddress Typed() const;

    Widget<Input> numberInputField{this, "streetNumber"};
    Widget<Input> streetNameInputField{this, "streetName"};
    Widget<Input> cityInputField{this, "city"};
    Widget<ui::DropDownComponent> stateDropdown{this, "state"};
    Widget<Input> zipCodeInputField{this, "zip"};
    // A copy of the step, at its defaults until SetContent is called.
    records::LessonStepDataAddress content;
};

class LessonAddressScreenMediator final : public LessonStepScreenMediator<LessonAddressScreenView, records::LessonStepDataAddress> {
    // True for either verdict, as GetCorrectStatementText has a text of the step for both.
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override;
    void ProcessAnswer() override;
    QString GetCorrectStatementText(bool correct) const override {
        return correct ? StepData.addressAnswerText : StepData.addressWrongAnswerText;
    }
};
}
