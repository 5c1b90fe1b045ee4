/*
 * Fills a locus with the item's data and the user's note, and hands changed text to the palaces
 * controller. The mediator finds the item by the injected alias among the current palace's rooms.
 * The locus tells its note when editing ends, so closing, disabling, a pause and a quit end it
 * first.
 */
#include "palace/visit/view/popups/note_popups.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/app_controller.h"

namespace palace {

void NotePopupView::Show(const LociInfo& info) {
    locus->ShowLoci(info);
    locus->SetNoteHidden(false);
}

void NotePopupView::OnViewEnable() {
    ModeButtonPopupView::OnViewEnable();
    BindTorvikEvent(locus->onNoteChanged, OnNoteChanged);
}

void NotePopupView::OnViewDisable() {
    EndEditing();
    ModeButtonPopupView::OnViewDisable();
}

void NotePopupMediator::OnViewEnable() {
    const auto& palace = MemoryPalacesController->GetCurrentPalace();
    // The id is copied when the popup opens, so a note told later still goes to the palace it was
    // written in.
    EventMap->Map(*View, NotePopupView::OnNoteChanged, this, [this, id = palace.Id](const MemoryPalaceItem* item, const QString& note) {
        MemoryPalacesController->UpdateLociNote(id, item->Alias, note);
    });
    // An app in the background may never come back.
    EventMap->Map(::AppEvent::Pause, this, [this](bool) { View->EndEditing(); });
    EventMap->Map(::AppEvent::Quitting, this, [this] { View->EndEditing(); });
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, &NotePopupMediator::ShowNote);
    ShowNote();
}

void NotePopupMediator::ShowNote() {
    const auto& palace = MemoryPalacesController->GetCurrentPalace();
    const auto* mine = MemoryPalacesController->GetUserPalaceInfo(palace.Id);
    // With no saved info, or no entry for the alias, the note is empty.
    const auto note = mine && mine->Notes.contains(Data->Alias()) ? mine->Notes.at(Data->Alias()) : QString();
    for (const auto& room : palace.Rooms)
        for (const auto& item : room.Items)
            if (item.Alias == Data->Alias()) return View->Show({&item, MemoryPalacesController->GetItemNumberInPalace(item, palace), note});
    Log.Error("TryGetMemoryPalaceItem: No {0} ({1}) found in the configuration!", Data->GetName(), Data->Alias());
}

void NotePopupMediator::OnClose() {
    View->EndEditing();
    View->Close();
}

void NoteTutorialPopupMediator::OnClose() {
    if (View->InputBlocked()) return;
    // The callback is optional and runs before the view closes.
    if (*OnClosed) (*OnClosed)();
    View->Close();
}
}
