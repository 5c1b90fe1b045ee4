/*
 * Shows an address step, judges what was typed and marks each field. The step's format picks one
 * of two sets of fields, number, street and city or city and zip code, and the state goes with
 * both. SetContent has to come first, because the other methods read the format and the answers
 * kept by it. The mediator does so on awaking and has the fields marked when an answer is
 * processed.
 */
#include "lesson_screens/view/address/lesson_address_screen.h"
#include "records/steps/typed_answers.h"

namespace lesson_screens {

// Split at each comma into the options of the drop-down, so a name may hold no comma and no space
// may follow one.
static constexpr auto unitedStates =
    "Alabama,Alaska,Arizona,Arkansas,California,Colorado,Connecticut,Delaware,District of Columbia,Florida,Georgia,Hawaii,Idaho,"
    "Illinois,Indiana,Iowa,Kansas,Kentucky,Louisiana,Maine,Maryland,Massachusetts,Michigan,Minnesota,Mississippi,Missouri,Montana,"
    "Nebraska,Nevada,New Hampshire,New Jersey,New Mexico,New York,North Carolina,North Dakota,Ohio,Oklahoma,Oregon,Pennsylvania,"
    "Rhode Island,South Carolina,South Dakota,Tennessee,Texas,Utah,Vermont,Virginia,Washington,West Virginia,Wisconsin,Wyoming";

void LessonAddressScreenView::SetContent(const records::LessonStepDataAddress& step) {
    content = step;
    SetHeader(step.addressQuestion, step.addressPrompt);
    stateDropdown->Item().SetOptions(QString(unitedStates).split(','));
    numberInputField->SetActive(HasStreet());
    streetNameInputField->SetActive(HasStreet());
    zipCodeInputField->SetActive(!HasStreet());
}

std::vector<LessonAddressScreenView::Input*> LessonAddressScreenView::Inputs() const {
    if (HasStreet()) return {&*numberInputField, &*streetNameInputField, &*cityInputField};
    return {&*cityInputField, &*zipCodeInputField};
}

bool LessonAddressScreenView::AllInputsFilled() const {
    // An index below 0 means that no state is chosen. Only the fields of the step's format are
    // asked: a hidden one stays empty and would keep the step unfilled.
    return stateDropdown->GetIndex() >= 0 && std::ranges::none_of(Inputs(), [](auto* input) { return input->GetText().isEmpty(); });
}

records::LessonStepDataAnswerAddress LessonAddressScreenView::Typed() const {
    const auto state = stateDropdown->GetValue(), city = cityInputField->GetText();
    if (HasStreet()) return {state, city, streetNameInputField->GetText(), numberInputField->GetText()};
    return {state, city, zipCodeInputField->GetText()};
}

JudgedAnswer LessonAddressScreenView::GetAnswer() const {
    return {records::toJson(Typed()), records::judgeAddress(content, Typed()).isRight};
}

void LessonAddressScreenView::Validate() {
    // Judged afresh from the fields and not kept from GetAnswer, so the marks agree with the
    // answer only as long as the fields have not changed in between.
    const auto verdict = records::judgeAddress(content, Typed());
    cityInputField->Validate(verdict.city);
    stateDropdown->Validate(verdict.state);
    if (!HasStreet()) return zipCodeInputField->Validate(verdict.zip);
    numberInputField->Validate(verdict.streetNumber);
    streetNameInputField->Validate(verdict.streetName);
}

void LessonAddressScreenView::HideValidation() {
    stateDropdown->HideValidation();
    for (auto* input : Inputs()) input->HideValidation();
}

void LessonAddressScreenView::BlockInput(bool block) {
    stateDropdown->BlockInput(block);
    for (auto* input : Inputs()) input->BlockInput(block);
}

void LessonAddressScreenMediator::OnAwake() {
    View->SetContent(StepData);
    View->SetMainButtonKind(LessonButtonKind::Submit);
    Ready();
}

// The marks do not wait for the server.
void LessonAddressScreenMediator::ProcessAnswer() {
    LessonStepScreenMediator::ProcessAnswer();
    View->Validate();
}
}
