/*
 * Fills the rows of a loci list and passes on what the user does in them. A row joins its input's
 * new text with the item it shows, and the list view dispatches both for the mediator. Hiding
 * notes and ending an edit go the other way, from the view to each row.
 */
#include "palace/catalogue/view/loci_list.h"

namespace palace {

void LociComponent::PostConstruct() {
    BindTorvikEvent(noteInput->OnNoteChanged, [this](const QString& note) {
        if (item) onNoteChanged(item, note); // a palace may hold a thing that the configuration doesn't know
    });
}

void LociComponent::ShowLoci(const LociInfo& info) {
    // A row may be reused for another locus, so the item that its notes go to changes along with
    // the rest.
    item = info.item;
    image->Show(item->IconUrl);
    textTitle->SetText(item->Title);
    textNumberInRoom->SetText(QString::number(item->Index + 1));
    textNumberInPalace->SetText(QString::number(info.numberInPalace));
    noteInput->Initialize(info.note);
}

void LociListView::PostConstruct() {
    BindTorvikEvent(buttonBack->OnClick, OnBack);
    BindTorvikEvent(toggleHideNotes->OnValueChanged, [this](bool hidden) {
        EndEditing(); // or the note that was just written would stay in sight
        Dispatch(OnHideNotes, hidden);
    });
}

void LociListView::ShowItems(const std::vector<LociInfo>& infos, bool hideNotes) {
    rows = Cards<LociComponent>(*itemsContainer, "LociComponent", infos.size(),
                                [this](auto& row) { BindTorvikEvent(row.onNoteChanged, OnNoteChanged); });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]->ShowLoci(infos[i]);
    SetNotesHidden(hideNotes);
}

void LociListView::SetNotesHidden(bool hidden) {
    // Set silently: a change told from here would come back as OnHideNotes and write the setting
    // again.
    toggleHideNotes->SetIsOnSilent(hidden);
    toggleHideNotes->SetText(hidden ? "Show notes" : "Hide notes");
    for (auto* row : rows) row->SetNoteHidden(hidden);
}

void LociListView::EndEditing() {
    for (auto* row : rows) row->EndEditing();
}
}
