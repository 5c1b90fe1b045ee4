/*
 * Compares two attempts at a test and shows the change in score, recall and speed. The mediator
 * looks up the attempt at the first test module's first lesson and the one at the lesson it was
 * given, and passes both to Configure. If either is missing, it leaves the screen by the same
 * route as the button.
 */
#include "lesson_screens/view/results/test_comparison_screen.h"
#include <cmath>
#include "engine/sound/audio.h"
#include "lesson_screens/test_scores_utils.h"

namespace lesson_screens {

// Shows a gain, which may be below 0, and gives the word for it.
static QString showGain(ui::RadialProgressBarComponent& gauge, double gain) {
    // The colour carries the direction, since the gauge below gets the absolute value.
    gauge.SetColor(QString(gain > 0 ? "right" : gain < 0 ? "wrong" : "act"));
    // Rounds to whole percents: 0.347 becomes 0.35. The sign is taken from the unrounded gain, so
    // 0.004 is still an "improvement" though the gauge stands at 0.
    gauge.SetPercentageAnimate(std::nearbyint(std::abs(gain) * 100) / 100);
    return gain > 0 ? "improvement" : gain < 0 ? "decline" : "unchanged";
}

void TestComparisonScreenView::OnViewEnable() {
    BindTorvikEvent(buttonContinue->onClick, OnContinue);
    buttonContinue->SetKind(ui::LessonButtonKind::Continue);
}

void TestComparisonScreenView::Configure(const records::LessonAttempt& previous, const records::LessonAttempt& current) {
    const float recall = TestScoresUtils::CalculateRecallPercentage(previous.Score, previous.ScoreMax, current.Score, current.ScoreMax);
    // The sign is turned around, so that a negative result counts as a gain in showGain and in the
    // choice of sound.
    const float speed =
        -TestScoresUtils::CalculateEffectiveRecallPercentage(previous.Score, previous.TimeActive, current.Score, current.TimeActive);
    // An equal score counts as held: 7 after 7 is shown in the colour for right.
    const bool holdsScore = current.Score >= previous.Score;
    textResultCurrent->SetText(Format("{0} out of {1}", current.Score, current.ScoreMax));
    textResultCurrent->SetColorName(holdsScore ? "rightText" : "wrongText");
    textResultPrevious->SetText(Format("vs initial {0} out of {1}", previous.Score, previous.ScoreMax));
    // showGain sets the gauge and returns the word, so the text and the colour can't disagree.
    textRecall->SetText("Recall " + showGain(*progressBarTop, recall));
    textRecallComment->SetText(Format("that's a {0:0.00}x {1}", std::abs(2 * recall), recall > 0 ? "increase" : "decrease"));
    // Without a change the text above would say "decrease", so it is hidden.
    textRecallComment->SetActive(recall != 0);
    textEffectiveRecall->SetText("Speed " + showGain(*progressBarBottom, speed) + " in effective recall");
    // Two of three signs decide. The same score with no gain in recall but a gain in speed gives 1
    // + 0 + 1, so "improved". The same score alone gives 1, so "declined".
    Audio::Now().Play(holdsScore + (recall > 0) + (speed > 0) >= 2 ? "improved" : "declined");
}

void TestComparisonScreenMediator::OnViewEnable() {
    EventMap->Map(*View, TestComparisonScreenView::OnContinue, this, &TestComparisonScreenMediator::OnContinue);
    const auto* first = ModulesController->GetFirstTestModule();
    const bool hasLesson = first && !first->lessons.empty();
    // This is logged but doesn't stop the method: previous stays null, and the screen closes
    // itself below.
    if (!hasLesson) Log.Error("Pre test doesn't contain a lesson");
    const auto previous = hasLesson ? LessonController->GetAttempt(first->lessons.front()) : nullptr;
    const auto current = LessonController->GetAttempt(Data->lesson);
    if (previous && current) return View->Configure(*previous, *current);
    AsyncResolver->DelayedCall({this, &TestComparisonScreenMediator::OnContinue}, 0.1); // there is nothing to compare
}
}
