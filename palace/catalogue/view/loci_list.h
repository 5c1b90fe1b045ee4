/*
 * Common ground of the screens that list loci with the user's notes. The mediator collects the
 * items of some rooms, joins them with numbers and notes, and has the view draw them once the
 * pictures are fetched. A derived mediator calls List when its view is enabled and DrawItems from
 * its Draw. An edited note travels from a row through OnNoteChanged to the controller; the hide
 * switch goes to the settings, whose Changed event brings it back to the view.
 */
#pragma once
#include "engine_layer/app_controller.h"
#include "palace/catalogue/loci_component.h"
#include "palace/catalogue/palace_screen_data.h"
#include "palace/catalogue/view/palace_page.h"

namespace palace {

// A page that has a LociList.
class LociListView : public PalacePageView {
public:
    inline static constexpr Event<bool> OnHideNotes{type<LociListView>, "OnHideNotes"};
    inline static constexpr Event<const MemoryPalaceItem*, QString> OnNoteChanged{type<LociListView>, "OnNoteChanged"};
    void ShowItems(const std::vector<LociInfo>& infos, bool hideNotes);
    void SetNotesHidden(bool hidden);
    void EndEditing(); // which is when a note is told

protected:
    void PostConstruct() override;

private:
    void OnViewDisable() override { EndEditing(); } // the mediator still listens

    Widget<Button> buttonBack{this, "back"};
    Widget<Toggle> toggleHideNotes{this, "hideNotes"};
    Widget<Panel> itemsContainer{this, "items"};
    // The cards of the latest ShowItems. Before the first one this is empty, so EndEditing and
    // SetNotesHidden find no row to touch.
    std::vector<LociComponent*> rows;
};

template <class V> class LociListMediator : public PalacePageMediator<V> {
protected:
    const MemoryPalaceData& Palace() const { return *Data->CurrentPalace; }

    // From now on it keeps the notes of these rooms' loci.
    void List(const std::vector<const MemoryPalaceRoom*>& rooms, QStringList morePictures) {
        MapNotes();
        SetRooms(rooms);
        for (const auto* item : items) morePictures << item->IconUrl;
        this->DrawWhenFetched(morePictures);
    }

    void SetRooms(const std::vector<const MemoryPalaceRoom*>& rooms) {
        // Starts afresh, because a redraw may set the rooms again. The items stay in the order of
        // the rooms and, within a room, in its own order; the pointers lead into the rooms' Items.
        items.clear();
        for (const auto* room : rooms)
            for (const auto& item : room->Items) items.push_back(&item);
    }

    void DrawItems() {
        const auto& catalogue = *this->MemoryPalacesController;
        const auto* mine = catalogue.GetUserPalaceInfo(Palace().Id);
        std::vector<LociInfo> infos;
        for (const auto* item : items) {
            // A palace without user info and a locus without a note both end up with an empty
            // string, so `at` is reached only for an alias that is there.
            const bool hasNote = mine && mine->Notes.contains(item->Alias);
            infos.push_back({item, catalogue.GetItemNumberInPalace(*item, Palace()), hasNote ? mine->Notes.at(item->Alias) : QString()});
        }
        this->View->ShowItems(infos, AreNotesHidden());
    }

    Inject<PalaceScreenData> Data{this};

private:
    void MapNotes() {
        auto& map = *this->EventMap;
        map.Map(*this->View, LociListView::OnNoteChanged, this, [this](const MemoryPalaceItem* item, const QString& note) {
            // Stored under the palace's id and the item's alias, the same keys that DrawItems
            // reads.
            this->MemoryPalacesController->UpdateLociNote(Palace().Id, item->Alias, note);
        });
        map.Map(*this->View, LociListView::OnHideNotes, this,
                [this](bool hidden) { this->SettingsController->Set(services::Settings::HideNotes, hidden); });
        map.Map(services::SettingsEvent::Changed, this, [this](const services::SettingBase* setting) {
            if (setting == &services::Settings::HideNotes) this->View->SetNotesHidden(AreNotesHidden());
        });
        // An app in the background may never come back.
        map.Map(::AppEvent::Pause, this, [this](bool) { this->View->EndEditing(); });
        map.Map(::AppEvent::Quitting, this, [this] { this->View->EndEditing(); });
    }

    void OnBack() override {
        // A note still being typed is told before another screen is asked for.
        this->View->EndEditing();
        this->ScreensController->Show(ui::Screens::MemoryPalaceDetails, {&Palace()}, ui::Transition::LeftToRight);
    }

    bool AreNotesHidden() const { return this->SettingsController->Get(services::Settings::HideNotes); }

    std::vector<const MemoryPalaceItem*> items;
};
}
