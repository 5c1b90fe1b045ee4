/*
 * Runs a lesson step in two phases: cards are memorized, then recalled. The view prepares both in
 * StartMemorize, and SwitchToRecallPhase hides the first and shows the second. The kind of the
 * main button holds the current stage, and the mediator's ProcessAnswer reads it to decide whether
 * a press starts the recall, moves to the next card or judges the answer.
 */
#pragma once
#include "lesson_screens/view/playing_cards/memorize_phase_component.h"
#include "lesson_screens/view/playing_cards/recall_phase_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/cards_and_maps.h"
#include "ui/screens/screens_controller.h"

namespace lesson_screens {

class LessonPlayingCardsScreenView final : public LessonStepScreenView {
public:
    void StartMemorize(const records::LessonStepDataPlayingCards& step, bool hasLessonTimer); // with empty inputs
    void SwitchToRecallPhase();
    void SelectNextCard() { recall->SelectNextCard(); }

    JudgedAnswer GetAnswer() const override; // a card's text for each place
    void ValidateAnswers(bool) override { recall->Validate(); }
    void HideValidation() override { recall->HideValidation(); }
    void HideWrongAnswersValidation() override { recall->HideWrongAnswersValidation(); }

private:
    void PostConstruct() override;
    void OnCardSnapped();

    Widget<MemorizePhaseComponent> memorize{this, "memorize"};
    Widget<RecallPhaseComponent> recall{this, "recall"};
};

class LessonPlayingCardsScreenMediator final
    : public LessonStepScreenMediator<LessonPlayingCardsScreenView, records::LessonStepDataPlayingCards> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override { Ready(); }
    // Starts the memorizing afresh, unless the step is answered or the screen is only back from
    // the lesson menu.
    void OnEnabled() override;
    void OnDisabled() override { isPaused = ScreensController->CheckScreenIsActive(ui::Screens::LessonMenu); }
    void ProcessAnswer() override;

    Inject<ui::IScreensController> ScreensController{this};
    // Set anew at each disabling, so that opening the lesson menu does not cost the user the
    // progress made.
    bool isPaused = false;
};
}
