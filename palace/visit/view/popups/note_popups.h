#pragma once
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "palace/catalogue/loci_component.h"
#include "palace/visit/view/popups/mode_button_popup.h"
#include "palace_engine/item.h"

namespace palace {

class NotePopupView final : public ModeButtonPopupView {
public:
    inline static constexpr Event<const MemoryPalaceItem*, QString> OnNoteChanged{type<NotePopupView>, "OnNoteChanged"};

    void Show(const LociInfo& info) {
        locus->ShowLoci(info);
        locus->SetNoteHidden(false);
        BindTorvikEvent(locus->onNoteChanged, OnNoteChanged);
    }
    void EndEditing() { locus->EndEditing(); } // which is when the note is told

private:
    void OnViewDisable() override {
        EndEditing();
        ModeButtonPopupView::OnViewDisable();
    }

    Widget<LociComponent> locus{this, "locus"};
};

class NotePopupMediator final : public ui::PopupMediator<NotePopupView> {
    void OnViewEnable() override {
        const auto& palace = MemoryPalacesController->GetCurrentPalace();
        EventMap->Map(*View, NotePopupView::OnNoteChanged, this, [this, id = palace.Id](const MemoryPalaceItem* item, const QString& note) {
            MemoryPalacesController->UpdateLociNote(id, item->Alias, note);
        });
        // An app in the background may never come back.
        EventMap->Map(::AppEvent::Pause, this, [this](bool) { View->EndEditing(); });
        EventMap->Map(::AppEvent::Quitting, this, [this] { View->EndEditing(); });

        const auto* mine = MemoryPalacesController->GetUserPalaceInfo(palace.Id);
        const auto note = mine && mine->Notes.contains(Data->Alias()) ? mine->Notes.at(Data->Alias()) : QString();
        for (const auto& room : palace.Rooms)
            for (const auto& item : room.Items)
                if (item.Alias == Data->Alias())
                    return View->Show({&item, MemoryPalacesController->GetItemNumberInPalace(item, palace), note});
        Log.Error("TryGetMemoryPalaceItem: No {0} ({1}) found in the configuration!", Data->GetName(), Data->Alias());
    }

    void OnClose() override {
        View->EndEditing();
        View->Close();
    }

    Logger Log{this, LogLevel::Warning};
    Inject<palace_engine::IItemData> Data{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
};

class NoteTutorialPopupView final : public ModeButtonPopupView {};

class NoteTutorialPopupMediator final : public ui::PopupMediator<NoteTutorialPopupView> {
    void OnClose() override {
        if (View->InputBlocked()) return;
        if (*OnClosed) (*OnClosed)();
        View->Close();
    }

    Inject<ui::PopupCallback> OnClosed{this};
};
}
