/*
 * Ties notes to the captions of items and introduces them once through a tutorial. After a
 * completed recall a repeating check waits for a quiet moment in exploration, then starts the
 * tutorial, whose popup marks it complete. The engine's notes are switched on or off by that
 * completion, which is read again when a tutorial finishes or user data is overtaken.
 */
#include "palace/visit/internal/processors/hud_notes_processor.h"
#include "accounts/user_data/user_data_controller.h"

namespace palace {

void HUDNotesProcessor::OnEnable() {
    EventMap->Map(EngineEvent::CaptionClicked, this, [this](const palace_engine::IItemData::Ptr& item) {
        if (IsExploring() && KnowsNotes() && !PopupController->HasOpenPopups()) PopupController->Open(ui::Popups::Note, item);
    });
    // A note of blanks alone counts as empty: "  " trims to nothing, so the flag passed is true.
    EventMap->Map(MemoryPalacesEvent::NoteChanged, this,
                  [this](const QString& alias, const QString& note) { Engine->UpdateNotesInfo(alias, note.trimmed().isEmpty()); });
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, &HUDNotesProcessor::MarkNotes);
    EventMap->Map(HUDEvent::OnCompleteModeWithMessageCompleted, this, [this](const auto&...) { ExplainOnceUndisturbed(); });
    // A recall begun during the wait must not be interrupted by the tutorial.
    EventMap->Map(EngineEvent::ModeSwitchComplete, this, [this] {
        if (!IsExploring()) AsyncResolver->CancelCall(explainCall);
    });
    EventMap->Map(learning::TutorialEvent::Started, this, [this](TutorialId id) {
        if (id == TutorialId::Notes)
            PopupController->Open(ui::Popups::NoteTutorial,
                                  ui::PopupCallback(Callback<>(this, [this] { TutorialsController->Complete(TutorialId::Notes); })));
    });
    // The id is ignored, as reading the state again is harmless after other tutorials.
    EventMap->Map(learning::TutorialEvent::Finished, this, [this](TutorialId) { Engine->SetNotesEnabled(KnowsNotes()); });
    Engine->SetNotesEnabled(KnowsNotes());
}

// Another device may have written some, or had them explained.
void HUDNotesProcessor::MarkNotes() {
    const auto& palace = Catalogue->GetCurrentPalace();
    const auto* mine = Catalogue->GetUserPalaceInfo(palace.Id);
    for (const auto& room : palace.Rooms)
        for (const auto& item : room.Items) Engine->UpdateNotesInfo(item.Alias, !mine || !mine->Notes.contains(item.Alias));
    Engine->SetNotesEnabled(KnowsNotes());
}

void HUDNotesProcessor::OnDisable() {
    // Otherwise the repeating check could still start the tutorial after the HUD has been
    // disabled.
    AsyncResolver->CancelCall(explainCall);
    HUDProcessorBase::OnDisable();
}

// Behind the rewards, and not over the menu.
void HUDNotesProcessor::ExplainOnceUndisturbed() {
    // Whoever walks the introduction again begins its recall anew, and may leave it.
    const bool hasRecalled = TutorialsController->CheckCompleteOrSkipped(TutorialId::Recreation) ||
                             TutorialsController->CheckCompleteOrSkipped(TutorialId::MemoryPalacesIntroLesson);
    if (!hasRecalled || KnowsNotes() || !IsExploring() || Mediator->IsMemoryPalaceLessonStep()) return;
    const auto explain = [this] {
        // Returning without cancelling keeps the interval alive, so the same test runs again half
        // a second later.
        if (PopupController->HasOpenPopups() || ScreensController->CheckScreenIsActive(ui::Screens::MindPalacePause)) return;
        AsyncResolver->CancelCall(explainCall);
        TutorialsController->Start(TutorialId::Notes);
    };
    // A second completed recall replaces the waiting check, so that two never run side by side.
    AsyncResolver->CancelCall(explainCall);
    explainCall = AsyncResolver->IntervalCall({this, explain}, 0.5);
}
}
