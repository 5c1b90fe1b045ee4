/*
 * Connects a grid of digit cells with two ways of typing: buttons for 0 and 1, or one text field
 * that travels to the selected cell. Input goes into the grid, and its onSelectedItemChanged comes
 * back to refresh the buttons or to move and refill the field. The base screen joins the cells
 * into the answer and compares that with the correct number.
 */
#include "lesson_screens/view/numbers/lesson_digits_screens.h"

namespace lesson_screens {

void LessonDigitsScreenView::SetContent(const QString& question, const QString& instruction, const QString& number) {
    correctNumber = number;
    SetHeader(question, instruction);
    SetMainButtonKind(LessonButtonKind::Submit);
    grid->SetContent(number);
}

JudgedAnswer LessonDigitsScreenView::GetAnswer() const {
    QString typed;
    // For the cells 1, empty and 3 the binary screen gives "13" and the other one "1 3".
    for (const auto& text : grid->Texts()) typed += text.isEmpty() ? EmptyCell() : text;
    return {typed, typed == correctNumber};
}

void LessonDigitsScreenView::HideWrongAnswersValidation() {
    grid->HideValidation(true);
    grid->SelectOpenItem(); // the verdict has let go of it
}

void LessonBinaryDigitsScreenView::SetContent(const QString& question, const QString& instruction, const QString& number) {
    LessonDigitsScreenView::SetContent(question, instruction, number);
    // The buttons write to the selected cell and do nothing without one, so the first is selected
    // from the start.
    grid->ChangeSelectedItem(0);
}

void LessonBinaryDigitsScreenView::OnViewEnable() {
    BindTorvikEvent(zeroButton->OnClick, [this] { grid->SetSelectedItemValue("0"); });
    BindTorvikEvent(oneButton->OnClick, [this] { grid->SetSelectedItemValue("1"); });
    BindTorvikEvent(clearButton->OnClick, [this] { grid->ClearSelectedItem(); });
    BindTorvikEvent(grid->onSelectedItemChanged, &LessonBinaryDigitsScreenView::ShowKeys);
}

void LessonBinaryDigitsScreenView::ShowKeys() {
    for (auto* key : {&*zeroButton, &*oneButton}) {
        const bool isHeld = key->Text() == grid->SelectedText();
        key->SetProperty("highlighted", isHeld);
        // The digit that the cell already holds cannot be pressed again: with "1" in the cell,
        // only zero and clear are left.
        key->SetInteractable(!isBlocked && !isHeld);
    }
    clearButton->SetInteractable(!isBlocked);
}

void LessonBinaryDigitsScreenView::BlockInput(bool block) {
    isBlocked = block;
    grid->BlockInput(block);
    // Blocking the grid gives no signal, so the buttons have to be refreshed from here.
    ShowKeys();
}

void LessonAdvancedNumberScreenView::OnViewEnable() {
    BindTorvikEvent(grid->onSelectedItemChanged, &LessonAdvancedNumberScreenView::FollowSelection);
    BindTorvikEvent(inputField->OnBeginEdit, [this] {
        if (!grid->SelectedItem()) grid->SelectOpenItem();
    });
    BindTorvikEvent(inputField->OnValueChanged, &LessonAdvancedNumberScreenView::OnValueChanged);
    // Only steps back: the previous cell keeps its text until the next backspace or digit.
    BindTorvikEvent(inputField->OnBackspaceWhenEmpty, [this] { grid->SelectPreviousItem(); });
    // After a plain deselection the cell is remembered for the next edit; any other reason forgets
    // it.
    BindTorvikEvent(inputField->OnEndEdit,
                    [this](const QString&, EndEditReason reason) { grid->ResetSelectedItem(reason == EndEditReason::Deselected); });
}

// A new digit stands before or after the old one, wherever the caret was. Whoever types digits in groups does not mean to
// leave a cell out.
void LessonAdvancedNumberScreenView::OnValueChanged(const QString& text) {
    // If the cell holds 5, then "57" starts with it and gives the last character, while "75" does
    // not and gives the first: 7 both times. An emptied field gives an empty text, which clears
    // the cell.
    const QString digit = text.startsWith(grid->SelectedText()) ? text.right(1) : text.left(1);
    const bool isStrayBlank = digit == " " && !correctNumber.contains(' ');
    // For a stray blank, FollowSelection writes the cell's own text back into the field, which
    // drops the blank.
    isStrayBlank ? FollowSelection() : grid->SetSelectedItemValue(digit);
}

void LessonAdvancedNumberScreenView::FollowSelection() {
    const auto* cell = grid->SelectedItem();
    if (!cell) return inputField->Deselect();
    inputField->SetPosition(cell->Position());
    // Set silently, because a change event from here would run OnValueChanged as if the text had
    // been typed.
    inputField->SetTextSilent(grid->SelectedText());
    inputField->Select();
}

void LessonAdvancedNumberScreenView::BlockInput(bool block) {
    grid->BlockInput(block);
    inputField->SetInteractable(!block);
}

void LessonBinaryDigitsScreenMediator::OnAwake() {
    View->SetContent(StepData.binaryDigitsQuestion, StepData.binaryDigitsPrompt, StepData.binaryDigitsAnswer);
    Ready();
}

void LessonAdvancedNumberScreenMediator::OnAwake() {
    View->SetContent(StepData.numberAdvancedQuestion, StepData.numberAdvancedPrompt, StepData.numberAdvancedAnswer);
    Ready();
}
}
