#include "lesson_screens/view/playing_cards/lesson_playing_cards_screen.h"
#include <QJsonArray>
#include "engine/canvas/input.h"

namespace lesson_screens {

// These are bound for good: the last card may arrive as the lesson's menu opens.
void LessonPlayingCardsScreenView::PostConstruct() {
    memorize->OnShowcaseFinished.Add({this, [this] {
                                          SetMainButtonActive(true);
                                          Input::IgnoreSecondTap(); // or one Enter too many would end the memorizing
                                      }});
    recall->OnCardSnapped.Add({this, &LessonPlayingCardsScreenView::OnCardSnapped});
}

void LessonPlayingCardsScreenView::StartMemorize(const records::LessonStepDataPlayingCards& step, bool hasLessonTimer) {
    std::vector<PlayingCard> cards;
    for (const auto& text : step.playingCardsSequence) cards.push_back(PlayingCard::FromText(text));
    recall->Node().SetActive(false);
    recall->Setup({cards, step.PlayingCardsRecallPhaseMode == records::PlayingCardsRecallPhaseMode::SEQUENCE});
    HideCorrectStatement(false);
    SetHeader("Memorize cards sequence");
    SetMainButtonKind(LessonButtonKind::Continue);
    SetMainButtonActive(cards.empty());
    memorize->Start(cards, step.HasTimer() ? step.Interval : 0, step.HasCountUpTimer && !hasLessonTimer);
    StartCoroutine([this]() -> Routine { // the first card is to be seen at once
        co_await NextFrame();
        recall->MakeKeys();
        co_await NextFrame();
        recall->LayOut();
    });
}

void LessonPlayingCardsScreenView::SwitchToRecallPhase() {
    memorize->Node().SetActive(false);
    recall->Node().SetActive(true);
    SetHeader("Recall card sequence");
    SetMainButtonActive(true); // the time may have run out before the last card
    OnCardSnapped();
}

// The row can still be looked through once it is judged. It is laid out before it is shown.
void LessonPlayingCardsScreenView::OnCardSnapped() {
    if (!recall->Node().IsActiveSelf() || recall->IsValidated()) return;
    SetMainButtonKind(recall->IsOnLastCard() ? LessonButtonKind::Check : LessonButtonKind::Next);
}

JudgedAnswer LessonPlayingCardsScreenView::GetAnswer() const {
    const CardRecall& entered = recall->Recall();
    QJsonArray texts;
    for (int place = 0; place < entered.Count(); ++place) texts.append(entered.Text(place));
    return {texts, entered.FirstWrong() == entered.Count()};
}

void LessonPlayingCardsScreenMediator::OnEnabled() {
    if (!IsAnswered() && !isPaused) View->StartMemorize(StepData, Step().HasTimer());
}

void LessonPlayingCardsScreenMediator::ProcessAnswer() {
    switch (View->MainButtonKind()) {
        case LessonButtonKind::Continue:
            View->SwitchToRecallPhase();
            return Input::IgnoreSecondTap(); // or the first card would be passed over
        case LessonButtonKind::Next:
            View->SelectNextCard();
            if (View->MainButtonKind() == LessonButtonKind::Check) Input::IgnoreSecondTap(); // or the last card would be passed over
            return;
        case LessonButtonKind::Check:
            return LessonStepScreenMediator::ProcessAnswer();
        default:
            return Log.Error("Unexpected button kind!");
    }
}
}
