/*
 * Pairs the note popup and its tutorial with mediators that decide what closing means. The note's
 * view shows and edits; its mediator looks up and saves through the palaces controller. The
 * tutorial adds no behaviour to its view and leaves what follows to an injected callback.
 */
#pragma once
#include "engine_layer/logger.h"
#include "palace/catalogue/loci_component.h"
#include "palace/visit/view/popups/mode_button_popup.h"
#include "palace_engine/item.h"
#include "ui/popups/popup_mediator.h"

namespace palace {

class NotePopupView final : public ModeButtonPopupView {
public:
    // Passes the item with its new text; the mediator saves under the item's alias.
    inline static constexpr Event<const MemoryPalaceItem*, QString> OnNoteChanged{type<NotePopupView>, "OnNoteChanged"};
    void Show(const LociInfo& info);
    void EndEditing() { locus->EndEditing(); } // which is when the note is told

private:
    void OnViewEnable() override;
    void OnViewDisable() override;

    Widget<LociComponent> locus{this, "locus"};
};

class NotePopupMediator final : public ui::PopupMediator<NotePopupView> {
    void OnViewEnable() override;
    void OnClose() override;
    void ShowNote();

    Logger Log{this, LogLevel::Warning};
    Inject<palace_engine::IItemData> Data{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
};

class NoteTutorialPopupView final : public ModeButtonPopupView {};

class NoteTutorialPopupMediator final : public ui::PopupMediator<NoteTutorialPopupView> {
    void OnClose() override;

    Inject<ui::PopupCallback> OnClosed{this};
};
}
