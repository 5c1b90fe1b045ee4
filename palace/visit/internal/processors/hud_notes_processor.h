#pragma once
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "ui/screens/screens_controller.h"

namespace palace {

// Notes are explained after the first free recall; from then on captions open them.
class HUDNotesProcessor final : public HUDProcessorBase {
    using TutorialId = learning::TutorialId;

    void OnEnable() override {
        EventMap->Map(EngineEvent::CaptionClicked, this, [this](const palace_engine::IItemData::Ptr& item) {
            if (IsExploring() && KnowsNotes() && !PopupController->HasOpenPopups()) PopupController->Open(ui::Popups::Note, item);
        });
        EventMap->Map(MemoryPalacesEvent::NoteChanged, this,
                      [this](const QString& alias, const QString& note) { Engine->UpdateNotesInfo(alias, note.trimmed().isEmpty()); });
        EventMap->Map(HUDEvent::OnCompleteModeWithMessageCompleted, this, [this](const auto&...) { TryExplain(); });
        EventMap->Map(learning::TutorialEvent::Started, this, [this](TutorialId id) {
            if (id == TutorialId::Notes)
                PopupController->Open(ui::Popups::NoteTutorial,
                                      ui::PopupCallback(Callback<>(this, [this] { TutorialsController->Complete(TutorialId::Notes); })));
        });
        EventMap->Map(learning::TutorialEvent::Finished, this, [this](TutorialId) { Engine->SetNotesEnabled(KnowsNotes()); });
        Engine->SetNotesEnabled(KnowsNotes());
    }

    void TryExplain() {
        const bool isUndisturbed =
            !PopupController->HasOpenPopups() && !ScreensController->CheckScreenIsActive(ui::Screens::MindPalacePause);
        const bool isDue = TutorialsController->CheckCompleteOrSkipped(TutorialId::Recreation) && !KnowsNotes();
        if (isDue && isUndisturbed && IsExploring() && !Mediator->IsMemoryPalaceLessonStep()) TutorialsController->Start(TutorialId::Notes);
    }

    bool IsExploring() const { return Engine->CurrentMode() == MemoryPalaceMode::Exploration; }
    bool KnowsNotes() const { return TutorialsController->CheckCompleteOrSkipped(TutorialId::Notes); }

    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<ui::IScreensController> ScreensController{this};
};
}
