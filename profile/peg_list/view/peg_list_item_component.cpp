/*
 * Turns the touches and typing of one row into signals and switches the row between its label and
 * its field. SetUp has to come before SetEditingState, because the field is filled from the stored
 * content. OnTyped sets isEdited and OnEndEdit clears it, so a field that was merely opened and
 * closed reports nothing.
 */
#include "profile/peg_list/view/peg_list_item_component.h"
#include "engine/canvas/input.h"

namespace profile {

void PegListItemComponent::PostConstruct() {
    BindTorvikEvent(touchImage->OnPointerDown, [this](const TouchArea::Touch&) { OnTouchDown(); });
    for (auto* end : {&touchImage->OnPointerUp, &touchImage->OnBeginDrag})
        BindTorvikEvent(*end, [this](const TouchArea::Touch&) { OnTouchUp(); });
    BindTorvikEvent(touchImage->OnPointerClick, [this](const TouchArea::Touch&) { OnTap(); });
    BindTorvikEvent(inputField->OnValueChanged, &PegListItemComponent::OnTyped);
    BindTorvikEvent(inputField->OnEndEdit, &PegListItemComponent::OnEndEdit);
    BindTorvikEvent(cancelButton->OnClick, [this] { inputField->SetText({}); });
}

void PegListItemComponent::SetUp(const Content& shown) {
    content = shown;
    numberLabel->SetText(content.numberText);
    wordLabel->SetText(content.word);
    Item().SetProperty("edited", content.word != content.defaultWord);
    Item().SetProperty("first", content.number == 0);
    Item().SetProperty("last", content.isLast);
}

void PegListItemComponent::SetEditingState() {
    if (inputField->IsSelected()) return;
    Input::IgnoreSecondTap(); // "Clear" comes where the pencil was
    // Filling the field must not count as typing: if OnTyped ran here, isEdited would be set and
    // an untouched word would be reported at the end.
    inputField->SetTextSilent(content.word);
    inputField->SetPlaceholder(content.defaultWord);
    SetEditingUI(true);
    inputField->Select();
}

// Blanks do not pile up at the end.
void PegListItemComponent::OnTyped(const QString& text) {
    isEdited = true;
    if (!text.endsWith("   ")) return;
    QString kept = text;
    while (!kept.isEmpty() && kept.back().isSpace()) kept.chop(1);
    // Two blanks stay, so "cat" with three blanks becomes "cat" with two, and a further OnTyped
    // with that text stops at the check above.
    inputField->SetText(kept + "  ");
}

void PegListItemComponent::OnEndEdit(const QString& text, EndEditReason) {
    SetEditingUI(false);
    if (!std::exchange(isEdited, false)) return; // the word may have come from another device meanwhile
    // Only the test for a blank word trims: " cat " is passed on with its blanks, while a field of
    // nothing but blanks gives the default word.
    OnEdited(content.number, text.trimmed().isEmpty() ? QString(content.defaultWord) : text);
}

void PegListItemComponent::SetEditingUI(bool editing) {
    Item().SetProperty("editing", editing);
    inputField->SetActive(editing);
    wordLabel->SetActive(!editing);
}
}
