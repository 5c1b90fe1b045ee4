/*
 * Keeps the typed characters of a number, one to a cell, and moves the selection among them.
 * ChangeSelectedItem repaints the cells, scrolls and then signals; typing, clearing and stepping
 * back end there too. Validate keeps a copy of the texts, against which later typing is compared
 * to find the open cells. SetContent has to come first, as it sizes the lists.
 */
#include "lesson_screens/view/numbers/digits_grid_component.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void DigitsGridComponent::SetContent(const QString& correctNumber) {
    expected = correctNumber;
    texts = QStringList(expected.size());
    cells = ui::reuseChildren<TouchArea>(*content, "DigitCell", expected.size());
    for (int index = 0; index < expected.size(); ++index)
        BindTorvikEvent(cells[index]->OnPointerClick, [this, index](const TouchArea::Touch&) { ChangeSelectedItem(index); });
}

bool DigitsGridComponent::AllItemsFilled() const {
    return std::ranges::none_of(texts, [](const QString& text) { return text.trimmed().isEmpty(); });
}

void DigitsGridComponent::ChangeSelectedItem(int index) {
    if (index < 0 || index >= texts.size()) return;
    // The old cell is cleared first, so that selecting the same cell again still ends with "act".
    if (auto* left = SelectedItem()) left->SetProperty("mood", "");
    selected = index;
    cells[index]->SetProperty("mood", "act");
    ShowSelected();
    onSelectedItemChanged();
}

void DigitsGridComponent::ShowSelected() {
    constexpr double margin = 96;
    for (auto* around = Node().Parent(); around; around = around->Parent())
        if (auto* scroll = dynamic_cast<ScrollView*>(around))
            return scroll->SetScrollPosition(scroll->PositionToShow(*SelectedItem(), margin));
}

void DigitsGridComponent::SelectOpenItem() {
    if (leftAt >= 0) return ChangeSelectedItem(leftAt);
    int open = 0;
    while (open < texts.size() && !IsOpen(open)) ++open;
    ChangeSelectedItem(open < texts.size() ? open : 0);
}

void DigitsGridComponent::ResetSelectedItem(bool forNow) {
    // Taken before selected is cleared below, or the cell to come back to would be lost.
    leftAt = forNow ? selected : -1;
    if (!SelectedItem()) return;
    SelectedItem()->SetProperty("mood", "");
    selected = -1;
    onSelectedItemChanged();
}

void DigitsGridComponent::SetSelectedItemValue(const QString& text) {
    if (!SelectedItem()) return;
    texts[selected] = text;
    SelectedItem()->SetProperty("digit", text);
    // With 1234 expected and 9284 at the last try, typing 1 into cell 0 passes over cell 1, which
    // was right, and stops at cell 2, which was wrong.
    int next = selected + 1;
    while (next < texts.size() && IsAsJudged(next) && IsRight(next)) ++next;
    const bool movesOn = !text.isEmpty() && next < texts.size() && IsOpen(next);
    // Even when the selection stays, this call is needed: its signal tells listeners about the new
    // text.
    ChangeSelectedItem(movesOn ? next : selected);
}

void DigitsGridComponent::Validate() {
    // Has to run before the verdicts are painted, since it empties the mood of the selected cell.
    ResetSelectedItem();
    judged = texts;
    for (int index = 0; index < texts.size(); ++index) cells[index]->SetProperty("mood", IsRight(index) ? "right" : "wrong");
}

void DigitsGridComponent::HideValidation(bool onlyWrong) {
    for (int index = 0; index < texts.size(); ++index)
        if (!onlyWrong || !IsRight(index)) cells[index]->SetProperty("mood", "");
}

void DigitsGridComponent::BlockInput(bool block) {
    for (auto* cell : cells) cell->SetInteractable(!block);
}
}
