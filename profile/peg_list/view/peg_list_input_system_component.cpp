/*
 * Fills a scrolling list with peg words and lets one be edited after a hold. Words come from the
 * default list, overlaid with the user's own where editing is allowed. Rows are recycled, so a
 * cell's number can change and Fill sets up its whole content each time. Edits leave through two
 * signals, one for a new word and one for a return to the default; the overrides change when
 * UpdateData brings them back.
 */
#include "profile/peg_list/view/peg_list_input_system_component.h"
#include "engine/files/storage.h"

namespace profile {

// The file has a line for each number: "34 hammer".
static QStringList defaultPegWords(int digits) {
    const auto file = Storage::Read(digits == 2 ? ":/pegs/hundred.txt" : ":/pegs/thousand.txt").value();
    QStringList words = QString::fromUtf8(file).split('\n', Qt::SkipEmptyParts);
    // Cuts off the number and the space: for "34 hammer" with two digits, three characters. The
    // number itself is not checked, so the order of the lines decides which word belongs to it.
    for (QString& line : words) line.remove(0, digits + 1);
    return words;
}

// The fields are set before the reload, because filling the rows reads them.
void PegListInputSystemComponent::SetPegList(int digitCount, double scrollPosition, bool canEdit) {
    digits = digitCount;
    editingEnabled = canEdit;
    defaultPegList = defaultPegWords(digits);
    scroller->ReloadData(
        std::vector<ui::RecyclingList::Row>(defaultPegList.size(), {"PegListItem", rowHeight}),
        [this](Panel& cell, int number) { Fill(cell, number); }, scrollPosition);
}

void PegListInputSystemComponent::UpdateData(const Overrides& words) {
    pegListOverrides = words;
    // Rows out of sight get the new words when they are filled.
    scroller->RefreshActiveCells();
}

void PegListInputSystemComponent::StartInput(int number) {
    if (auto* cell = scroller->CellAt(number); cell && Enabled()) cell->Get<PegListItemComponent>()->SetEditingState();
}

void PegListInputSystemComponent::EndInput(const PegListItemComponent* except) {
    // Goes over a copy, because ending an edit sends signals, and a cell created meanwhile would
    // add to items.
    for (auto* item : std::vector(items))
        if (item != except) item->EndEditing();
}

void PegListInputSystemComponent::OnCellCreated(Panel* cell) {
    auto* item = items.emplace_back(cell->GetAwake<PegListItemComponent>());
    BindTorvikEvent(item->OnTouchDown, [this, item] {
        // A new touch drops the hold of an earlier one, so two rows cannot both start editing.
        StopCoroutine(hold);
        if (editingEnabled) hold = StartCoroutine([this, item] { return Hold(item); });
    });
    BindTorvikEvent(item->OnTouchUp, [this] { StopCoroutine(hold); });
    BindTorvikEvent(item->OnTap, [this, item] { EndInput(item); });
    BindTorvikEvent(item->OnEdited, &PegListInputSystemComponent::OnEdited);
}

void PegListInputSystemComponent::Fill(Panel& cell, int number) {
    // The number is padded to the list's width: 7 is shown as "007" among three digits.
    cell.Get<PegListItemComponent>()->SetUp({.number = number,
                                             .numberText = QString::number(number).rightJustified(digits, '0'),
                                             .word = GetItemName(number),
                                             .defaultWord = defaultPegList.at(number),
                                             .isLast = number == defaultPegList.size() - 1});
}

QString PegListInputSystemComponent::GetItemName(int number) const {
    return editingEnabled && pegListOverrides.contains(number) ? pegListOverrides.at(number) : defaultPegList.at(number);
}

Routine PegListInputSystemComponent::Hold(PegListItemComponent* item) {
    for (int half = 0; half < 2; ++half) co_await Seconds(holdTime / 2); // between them a touch that has ended is told
    // The routine is about to end; with the id cleared, the touch up that follows does not try to
    // stop it.
    hold = 0;
    item->SetEditingState();
}

void PegListInputSystemComponent::OnEdited(int number, const QString& text) {
    // Typing the default word counts as a reset if there was an override, and as no change if
    // there was none. For 34, "hammer" removes the user's word, and any other text is sent on as
    // an edit.
    if (text != defaultPegList.at(number))
        onEditedItem(number, text);
    else if (pegListOverrides.contains(number))
        onResetItem(number);
}
}
