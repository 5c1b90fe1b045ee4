/*
 * Keeps the captions on palace items in step with one shared state: a display mode, an on/off
 * switch and optional note marks. A change to that state walks the spots that show an item at that
 * moment and redraws or disables their captions, while mapped ItemShown and ItemHidden events
 * cover spots that change later. A single spot can be forced against the shared state, which marks
 * it dirty so that the next overall call is not skipped.
 */
#include "palace_engine/internal/items/items_captions_controller.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

void ItemsCaptionsController::Dispose() {
    End(visit);
    EventMap->UnmapAll();
}

void ItemsCaptionsController::SetMode(CaptionsMode mode, bool immediate) {
    Log.Debug("SetMode: {0}", mode);
    // The mode is stored even while captions are off, so a later switch-on draws with it. Setting
    // None while they are on makes ShowsCaptions false, and the same walk then disables them.
    if (std::exchange(visit.mode, mode) != mode && visit.captionsEnabled) UpdateAll(immediate);
}

void ItemsCaptionsController::SetCaptionsEnabled(bool state, bool immediate) {
    Log.Debug("SetCaptionsEnabled: {0}", state);
    // With captions on and one spot forced off, a second call with true must still run to bring
    // that spot back.
    if (state == visit.captionsEnabled && !visit.isDirty) return;
    visit.isDirty = false;
    visit.captionsEnabled = state;
    UpdateAll(immediate);
    // Unmapping first keeps a dirty call from true to true from mapping both handlers twice.
    EventMap->UnmapAll();
    if (!state) return;
    EventMap->Map(ItemsEvent::ItemShown, this, &ItemsCaptionsController::OnItemShown);
    EventMap->Map(ItemsEvent::ItemHidden, this, &ItemsCaptionsController::OnItemHidden);
}

void ItemsCaptionsController::SetCaptionsEnabled(ItemSpotComponent& spot, bool state, bool immediate) {
    visit.isDirty = true;
    // Bypasses ShowsCaptions, so a caption can be enabled here while the shared switch is off or
    // the mode is None.
    state ? EnableCaption(spot, immediate) : spot.DisableCaption(immediate);
}

void ItemsCaptionsController::SetNotesEnabled(bool state) {
    if (std::exchange(notesEnabled, state) == state) return Log.Debug("SetNotesEnabled: NotesEnabled state is already : {0}", state);
    if (state && ShowsCaptions() && visit.showNotes) UpdateAll(true);
}

void ItemsCaptionsController::ShowNotes() {
    if (!visit.notesByAlias) return Log.Debug("ShowNotes. Query was ignored as notes by alias dictionary wasn't set!");
    std::exchange(visit.showNotes, true) ? Log.Debug("ShowNotes. Notes are already shown!") : UpdateAll(true);
}

void ItemsCaptionsController::HideNotes() {
    std::exchange(visit.showNotes, false) ? UpdateAll(true) : Log.Debug("HideNotes. Notes are already hidden!");
}

void ItemsCaptionsController::UpdateNoteInfo(const QString& alias, bool isEmpty) {
    if (!visit.notesByAlias) return Log.Error("UpdateNoteInfo. Notes by alias dictionary is not set!");
    // emplace leaves an existing entry untouched, so the exchange below does the update. If the
    // alias holds true, a call with false stores it and redraws; a repeated false returns early. A
    // new alias is kept despite the warning.
    const auto [known, isNew] = visit.notesByAlias->emplace(alias, isEmpty);
    if (isNew)
        Log.Warn("UpdateNoteInfo: No such alias initially registered: {0}!", alias);
    else if (std::exchange(known->second, isEmpty) == isEmpty)
        return;
    for (const auto& spot : ItemsController->SpotsWithItems())
        if (ItemsDataController->GetItemDataById(spot->VisibleItemId())->Alias() == alias) Refresh(*spot, true);
}

void ItemsCaptionsController::OnItemShown(ItemSpotComponent* spot) {
    Log.Debug("On {0}'s spot's item shown", spot->ConfiguredItemId());
    Refresh(*spot, true);
}

void ItemsCaptionsController::OnItemHidden(ItemSpotComponent* spot) {
    Log.Debug("On {0}'s spot's item hidden", spot->ConfiguredItemId());
    spot->DisableCaption(true);
}

void ItemsCaptionsController::UpdateAll(bool immediate) {
    for (const auto& spot : ItemsController->SpotsWithItems()) Refresh(*spot, immediate);
}

void ItemsCaptionsController::Refresh(ItemSpotComponent& spot, bool immediate) {
    ShowsCaptions() ? EnableCaption(spot, immediate) : spot.DisableCaption(immediate);
}

void ItemsCaptionsController::EnableCaption(ItemSpotComponent& spot, bool immediate) {
    if (spot.VisibleItemId() == ItemId::None) return;
    const auto item = ItemsDataController->GetItemDataById(spot.VisibleItemId());
    const auto& showing = ItemsController->ShowingInfo();
    if (!showing) Log.Error("ItemsController.ShowingInfo is null! You need to set it before showing a caption on an item");
    // Without showing info the number falls back to palace-wide indexing, and the short circuit
    // keeps the empty optional from being dereferenced.
    const int number = ItemsDataController->GetSpotIndex(spot, !showing || showing->PalaceIndexing);
    spot.EnableCaption(Format("{0}. {1}", number, item->GetName()), {visit.mode, immediate, NoteMark(spot, item->Alias())});
    // Redraws come through here again, but insert reports true once per spot, so a click isn't
    // announced twice. The lambda holds a reference: the spot must outlive the binding.
    if (visit.managed.insert(&spot).second) visit.bindings.Add(spot.OnCaptionClick, {this, [this, &spot] { OnCaptionClick(spot); }});
}

// An empty result means no mark; otherwise it is the stored isEmpty flag, so true stands for an
// empty note.
std::optional<bool> ItemsCaptionsController::NoteMark(const IItemSpot& spot, const QString& alias) const {
    if (!notesEnabled || !visit.showNotes) return {};
    if (visit.notesByAlias->contains(alias)) return visit.notesByAlias->at(alias);
    Log.Error("There is not note info for the {0} with the alias: {1}", spot.ConfiguredItemId(), alias);
    return {};
}

void ItemsCaptionsController::OnCaptionClick(const ItemSpotComponent& spot) {
    Log.Debug("OnCaptionClickHandler: {0}", spot);
    EventMap->Dispatch(MemoryPalaceEngineEvent::CaptionClicked, ItemsDataController->GetItemDataById(spot.ConfiguredItemId()));
}
}
