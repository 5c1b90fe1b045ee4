#include "palace/visit/internal/processors/hud_notes_processor.h"

namespace palace {

void HUDNotesProcessor::OnEnable() {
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

void HUDNotesProcessor::TryExplain() {
    const bool isUndisturbed = !PopupController->HasOpenPopups() && !ScreensController->CheckScreenIsActive(ui::Screens::MindPalacePause);
    const bool isDue = TutorialsController->CheckCompleteOrSkipped(TutorialId::Recreation) && !KnowsNotes();
    if (isDue && isUndisturbed && IsExploring() && !Mediator->IsMemoryPalaceLessonStep()) TutorialsController->Start(TutorialId::Notes);
}
}
