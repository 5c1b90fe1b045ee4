#pragma once
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "palace/visit/internal/hud_controls.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "palace/visit/memory_palace_not_enough_hearts_popup_data.h"
#include "palace/visit/popup_data.h"

namespace palace {

// A wrong item costs a heart; without one the user waits for the next, or leaves the recall.
class HUDHeartsProcessor final : public HUDProcessorBase {
    void OnEnable() override {
        EventMap->Map(learning::HeartsEvent::Changed, this, [this](int, int) { ShowHearts(HeartsController->HeartSecondsLeft()); });
        EventMap->Map(learning::HeartsEvent::Tick, this, &HUDHeartsProcessor::ShowHearts);
        EventMap->Map(EngineEvent::WrongItemNotPlaced, this, [this](const auto&, const auto&) {
            if (Switches().DoNotDeductHearts) return;
            HeartsController->DeductHeart();
            StopWithoutHearts();
        });
        View->ConfigureHearts(HeartsController->HeartsMax(), ConfigController->Config().Resources.HeartRegenerationSeconds);
        ShowHearts(HeartsController->HeartSecondsLeft());
        View->SetHeartsEnabled(showsHearts(*Mediator, Engine->CurrentMode()), false);
    }

    void ShowHearts(qint64 secondsLeft) {
        View->UpdateHearts(HeartsController->Hearts());
        View->UpdateHeartsTimer(secondsLeft);
        View->UpdateHeartsTimerVisible(!HeartsController->IsMaxHearts());
    }

    void StopWithoutHearts() {
        if (HeartsController->HasHearts()) return;
        PopupController->Open(ui::Popups::MemoryPalaceNotEnoughHearts,
                              {MemoryPalaceNotEnoughHeartsPopupMode::InTheMiddleOfMode,
                               Callback<>(this, &HUDHeartsProcessor::OnWaitToRestore), Mediator->IsMemoryPalaceLessonStep()});
    }

    void OnWaitToRestore() {
        using Question = MemoryPalaceGenericPopupData;
        const Callback<ui::GenericPopupButton> onAnswer(this, &HUDHeartsProcessor::OnAnswer);
        const bool isInLesson = Mediator->IsMemoryPalaceLessonStep();
        auto question = isInLesson
                            ? Question::ConfirmExit("Do you want to exit this lesson?", "You haven't finished this lesson yet.", onAnswer)
                            : Question::MemoryPalaceConfirmModeExitPreset(onAnswer);
        question.MenuButtonDisabled = isInLesson;
        PopupController->Open(ui::Popups::MemoryPalaceGeneric, question, ui::PopupBehavior::OpenOnTop);
    }

    void OnAnswer(ui::GenericPopupButton button) {
        if (!Engine->IsInMemoryPalace()) return;
        if (button != ui::GenericPopupButton::Yes) return StopWithoutHearts();
        Mediator->IsMemoryPalaceLessonStep() ? LessonController->Quit() : Mediator->SwitchMode(MemoryPalaceMode::Exploration);
    }

    Inject<learning::IHeartsController> HeartsController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<services::IConfigController> ConfigController{this};
};
}
