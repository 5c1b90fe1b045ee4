#pragma once
#include "framework/core/event_map.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/visit_controller.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

class ItemsCaptionsController final : public VisitController, public IItemsCaptionsController {
public:
    void Initialize(std::optional<NotesInfo> notesByAlias) override { visit.notesByAlias = std::move(notesByAlias); }

    void Dispose() override {
        End(visit);
        EventMap->UnmapAll();
    }

    void SetMode(CaptionsMode mode, bool immediate) override {
        Log.Debug("SetMode: {0}", mode);
        if (std::exchange(visit.mode, mode) != mode && visit.captionsEnabled) UpdateAll(immediate);
    }

    void SetCaptionsEnabled(bool state, bool immediate) override {
        Log.Debug("SetCaptionsEnabled: {0}", state);
        if (state == visit.captionsEnabled && !visit.isDirty) return;
        visit.isDirty = false;
        visit.captionsEnabled = state;
        UpdateAll(immediate);
        EventMap->UnmapAll();
        if (!state) return;
        EventMap->Map(ItemsEvent::ItemShown, this, &ItemsCaptionsController::OnItemShown);
        EventMap->Map(ItemsEvent::ItemHidden, this, &ItemsCaptionsController::OnItemHidden);
    }

    void SetCaptionsEnabled(ItemSpotComponent& spot, bool state, bool immediate) override {
        visit.isDirty = true;
        state ? EnableCaption(spot, immediate) : spot.DisableCaption(immediate);
    }

    void SetNotesEnabled(bool state) override {
        if (std::exchange(notesEnabled, state) == state) return Log.Debug("SetNotesEnabled: NotesEnabled state is already : {0}", state);
        if (state && ShowsCaptions() && visit.showNotes) UpdateAll(true);
    }

    void ShowNotes() override {
        if (!visit.notesByAlias) return Log.Debug("ShowNotes. Query was ignored as notes by alias dictionary wasn't set!");
        std::exchange(visit.showNotes, true) ? Log.Debug("ShowNotes. Notes are already shown!") : UpdateAll(true);
    }

    void HideNotes() override {
        std::exchange(visit.showNotes, false) ? UpdateAll(true) : Log.Debug("HideNotes. Notes are already hidden!");
    }

    void UpdateNoteInfo(const QString& alias, bool isEmpty) override {
        if (!visit.notesByAlias) return Log.Error("UpdateNoteInfo. Notes by alias dictionary is not set!");
        if (visit.notesByAlias->insert_or_assign(alias, isEmpty).second)
            Log.Warn("UpdateNoteInfo: No such alias initially registered: {0}!", alias);
        for (const auto& spot : ItemsController->SpotsWithItems())
            if (ItemsDataController->GetItemDataById(spot->VisibleItemId())->Alias() == alias) Refresh(*spot, true);
    }

private:
    bool ShowsCaptions() const { return visit.captionsEnabled && visit.mode != CaptionsMode::None; }

    void OnItemShown(ItemSpotComponent* spot) {
        Log.Debug("On {0}'s spot's item shown", spot->ConfiguredItemId());
        Refresh(*spot, true);
    }

    void OnItemHidden(ItemSpotComponent* spot) {
        Log.Debug("On {0}'s spot's item hidden", spot->ConfiguredItemId());
        spot->DisableCaption(true);
    }

    void UpdateAll(bool immediate) {
        for (const auto& spot : ItemsController->SpotsWithItems()) Refresh(*spot, immediate);
    }

    void Refresh(ItemSpotComponent& spot, bool immediate) {
        ShowsCaptions() ? EnableCaption(spot, immediate) : spot.DisableCaption(immediate);
    }

    void EnableCaption(ItemSpotComponent& spot, bool immediate) {
        if (spot.VisibleItemId() == ItemId::None) return;
        const auto item = ItemsDataController->GetItemDataById(spot.VisibleItemId());
        const auto& showing = ItemsController->ShowingInfo();
        if (!showing) Log.Error("ItemsController.ShowingInfo is null! You need to set it before showing a caption on an item");
        const int number = ItemsDataController->GetSpotIndex(spot, !showing || showing->PalaceIndexing);
        spot.EnableCaption(Format("{0}. {1}", number, item->GetName()), {visit.mode, immediate, NoteMark(spot, item->Alias())});
        if (visit.managed.insert(&spot).second) visit.bindings.Add(spot.OnCaptionClick, {this, [this, &spot] { OnCaptionClick(spot); }});
    }

    std::optional<bool> NoteMark(const IItemSpot& spot, const QString& alias) const {
        if (!notesEnabled || !visit.showNotes) return {};
        if (visit.notesByAlias->contains(alias)) return visit.notesByAlias->at(alias);
        Log.Error("There is not note info for the {0} with the alias: {1}", spot.ConfiguredItemId(), alias);
        return {};
    }

    void OnCaptionClick(const ItemSpotComponent& spot) {
        Log.Debug("OnCaptionClickHandler: {0}", spot);
        EventMap->Dispatch(MemoryPalaceEngineEvent::CaptionClicked, ItemsDataController->GetItemDataById(spot.ConfiguredItemId()));
    }

    Inject<IItemsDataController> ItemsDataController{this};
    Inject<IItemsController> ItemsController{this};
    Inject<IEventMap> EventMap{this};
    bool notesEnabled = false;
    struct Visit {
        CaptionsMode mode{};
        bool captionsEnabled{}, showNotes{};
        bool isDirty{}; // a single spot was forced since all were updated
        std::optional<NotesInfo> notesByAlias;
        std::set<const ItemSpotComponent*> managed; // whose captions' clicks are followed
        SignalBindings bindings;
    } visit;
};
}
