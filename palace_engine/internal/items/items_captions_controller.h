/*
 * Declares the captions controller and splits its state in two. What belongs to one visit sits in
 * a struct that Dispose hands to End as a whole, while the notes switch is held outside it.
 * Refresh goes by a single test, captions switched on and a mode other than None, to decide
 * whether a spot gets its caption.
 */
#pragma once
#include "framework/core/event_map.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/visit_controller.h"

namespace palace_engine {

class ItemsCaptionsController final : public VisitController, public IItemsCaptionsController {
public:
    // Stores the notes without redrawing. An empty optional makes ShowNotes and UpdateNoteInfo log
    // and return.
    void Initialize(std::optional<NotesInfo> notesByAlias) override { visit.notesByAlias = std::move(notesByAlias); }
    void Dispose() override;
    void SetMode(CaptionsMode mode, bool immediate) override;
    void SetCaptionsEnabled(bool state, bool immediate) override;
    void SetCaptionsEnabled(ItemSpotComponent& spot, bool state, bool immediate) override;
    void SetNotesEnabled(bool state) override;
    void ShowNotes() override;
    void HideNotes() override;
    void UpdateNoteInfo(const QString& alias, bool isEmpty) override;

private:
    bool ShowsCaptions() const { return visit.captionsEnabled && visit.mode != CaptionsMode::None; }
    void OnItemShown(ItemSpotComponent* spot);
    void OnItemHidden(ItemSpotComponent* spot);
    void UpdateAll(bool immediate);
    void Refresh(ItemSpotComponent& spot, bool immediate);
    void EnableCaption(ItemSpotComponent& spot, bool immediate);
    std::optional<bool> NoteMark(const IItemSpot& spot, const QString& alias) const;
    void OnCaptionClick(const ItemSpotComponent& spot);

    Inject<IItemsDataController> ItemsDataController{this};
    Inject<IItemsController> ItemsController{this};
    Inject<IEventMap> EventMap{this};
    // Marks need this and visit.showNotes together; either one alone draws none.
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
