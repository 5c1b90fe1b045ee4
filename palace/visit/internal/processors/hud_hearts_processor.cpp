/*
 * Keeps the heart display in step with the hearts controller and deducts a heart for a wrong item.
 * With no hearts left it opens a popup, whose callback leads to a question about leaving. Yes
 * quits the lesson or goes back to exploration; another answer checks the hearts again, which
 * brings the popup back if there are still none.
 */
#include "palace/visit/internal/processors/hud_hearts_processor.h"
#include "palace/visit/internal/hud_controls.h"
#include "palace/visit/memory_palace_not_enough_hearts_popup_data.h"
#include "palace/visit/popup_data.h"

namespace palace {

void HUDHeartsProcessor::OnEnable() {
    // The two numbers of the event are not seconds left for ShowHearts, so the time is read from
    // the controller.
    EventMap->Map(learning::HeartsEvent::Changed, this, [this](int, int) { ShowHearts(HeartsController->HeartSecondsLeft()); });
    EventMap->Map(learning::HeartsEvent::Tick, this, &HUDHeartsProcessor::ShowHearts);
    EventMap->Map(EngineEvent::WrongItemNotPlaced, this, [this](const auto&, const auto&) {
        // Returning here skips the check as well, so with this switch on a wrong item opens no
        // popup even at zero hearts.
        if (Switches().DoNotDeductHearts) return;
        HeartsController->DeductHeart();
        // Checked after the deduction, so that losing the last heart stops the recall at once and
        // not at the next mistake.
        StopWithoutHearts();
    });
    View->ConfigureHearts(HeartsController->HeartsMax(), ConfigController->Config().Resources.HeartRegenerationSeconds);
    ShowHearts(HeartsController->HeartSecondsLeft());
    View->SetHeartsEnabled(showsHearts(*Mediator, Engine->CurrentMode()), false);
}

void HUDHeartsProcessor::ShowHearts(qint64 secondsLeft) {
    View->UpdateHearts(HeartsController->Hearts());
    View->UpdateHeartsTimer(secondsLeft);
    View->UpdateHeartsTimerVisible(!HeartsController->IsMaxHearts());
}

void HUDHeartsProcessor::StopWithoutHearts() {
    if (HeartsController->HasHearts()) return;
    PopupController->Open(ui::Popups::MemoryPalaceNotEnoughHearts,
                          {MemoryPalaceNotEnoughHeartsPopupMode::InTheMiddleOfMode, Callback<>(this, &HUDHeartsProcessor::OnWaitToRestore),
                           Mediator->IsMemoryPalaceLessonStep()});
}

void HUDHeartsProcessor::OnWaitToRestore() {
    using Question = MemoryPalaceGenericPopupData;
    const Callback<ui::GenericPopupButton> onAnswer(this, &HUDHeartsProcessor::OnAnswer);
    const bool isInLesson = Mediator->IsMemoryPalaceLessonStep();
    auto question = isInLesson
                        ? Question::ConfirmExit("Do you want to exit this lesson?", "You haven't finished this lesson yet.", onAnswer)
                        : Question::MemoryPalaceConfirmModeExitPreset(onAnswer);
    question.MenuButtonDisabled = isInLesson;
    PopupController->Open(ui::Popups::MemoryPalaceGeneric, question, ui::PopupBehavior::OpenOnTop);
}

void HUDHeartsProcessor::OnAnswer(ui::GenericPopupButton button) {
    // The answer can arrive after the palace has been left, when there is no recall to end or
    // resume.
    if (!Engine->IsInMemoryPalace()) return;
    // If a heart has come back while the question was up, this returns without a popup and the
    // recall goes on.
    if (button != ui::GenericPopupButton::Yes) return StopWithoutHearts();
    Mediator->IsMemoryPalaceLessonStep() ? LessonController->Quit() : Mediator->SwitchMode(MemoryPalaceMode::Exploration);
}
}
