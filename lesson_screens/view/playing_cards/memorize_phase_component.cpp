/*
 * Shows the cards one after another and reports once when the last has been seen. The queue
 * announces each change of card, and OnCardChanged resets the clocks and buttons for it. A
 * coroutine calls Tick every frame, which turns the card when the countdown has run out. An
 * interval of 0 means turning by hand, and the buttons and the moment of finishing depend on it.
 */
#include "lesson_screens/view/playing_cards/memorize_phase_component.h"
#include "engine/format.h"
#include "engine/scene/stage.h"
#include "lesson_screens/view/components/clock_time.h"

namespace lesson_screens {

void MemorizePhaseComponent::PostConstruct() {
    BindTorvikEvent(buttonPreviousCard->onClick, [this] { playingCardsQueue->Prev(); });
    BindTorvikEvent(buttonNextCard->onClick, [this] { playingCardsQueue->Next(); });
    BindTorvikEvent(buttonRepeat->onClick, [this] { playingCardsQueue->Repeat(); });
    BindTorvikEvent(playingCardsQueue->OnCardChanged, &MemorizePhaseComponent::OnCardChanged);
}

void MemorizePhaseComponent::OnViewEnable() {
    StartCoroutine([this] { return CountTime(); });
}

void MemorizePhaseComponent::Start(std::vector<PlayingCard> cards, int intervalSeconds, bool hasCountUpTimer) {
    interval = intervalSeconds;
    spentSeconds = 0;
    showcaseFinished = false;
    textTimer->SetActive(interval > 0);
    textCountUpTimer->SetActive(hasCountUpTimer);
    buttonPreviousCard->SetActive(interval == 0);
    playingCardsQueue->Setup(std::move(cards));
    // Needs the interval and the queue's cards to be set already, as it derives the countdown, the
    // counter and the buttons from them.
    OnCardChanged(0);
    Node().SetActive(true);
}

void MemorizePhaseComponent::OnCardChanged(int index) {
    const int count = playingCardsQueue->TotalCount();
    intervalRuntime = index < count ? interval : 0;
    secondsOnCard = 0;
    // With a countdown the index can reach the count, past the last card; the minimum then keeps
    // "5/5" from becoming "6/5".
    textCounter->SetText(Format("{0}/{1}", std::min(index + 1, count), count));
    buttonPreviousCard->SetInteractable(index > 0);
    buttonNextCard->SetActive(interval == 0 && index + 1 < count);
    buttonRepeat->SetActive(interval == 0 && index + 1 >= count);
    buttonRepeat->SetInteractable(false);
    ShowClocks();
    // By hand, the run ends on reaching the last card, index 4 of 5; with a countdown, when that
    // card's time is over, at index 5. Index 0 is left out, so a single card turned by hand is
    // finished by Tick instead.
    if (index > 0 && index == (interval > 0 ? count : count - 1)) FinishShowcase();
}

Routine MemorizePhaseComponent::CountTime() {
    for (double last = Stage::Now().Time();;) {
        co_await NextFrame();
        const double now = Stage::Now().Time();
        // The exchange hands back the time of the frame before while storing the new one.
        Tick(now - std::exchange(last, now));
    }
}

// "Repeat" comes where "Next" was, and waits, so that one press too many does not undo the run.
void MemorizePhaseComponent::Tick(double seconds) {
    constexpr double buttonRepeatAppearanceDelay = 1.5;
    spentSeconds += seconds;
    // The time on a card stands still during an animation, while the total in spentSeconds runs
    // on.
    if (!playingCardsQueue->IsAnimating()) {
        secondsOnCard += seconds;
        // Held at 0, so that the test for equality below is met even if a frame oversteps the end.
        intervalRuntime = std::max(0., intervalRuntime - seconds);
    }
    ShowClocks();
    if (interval > 0 && intervalRuntime == 0 && !playingCardsQueue->IsAnimating()) playingCardsQueue->Next();
    if (secondsOnCard < buttonRepeatAppearanceDelay) return;
    if (playingCardsQueue->TotalCount() > 1)
        buttonRepeat->SetInteractable(true);
    else if (interval == 0)
        FinishShowcase();
}

void MemorizePhaseComponent::ShowClocks() {
    // Cut and not rounded: 12.349 seconds give 1234, which is 12 seconds and 34 hundredths.
    const int hundredths = int(intervalRuntime * 100);
    textTimer->SetText(Format("{0}:{1:00}", ClockTime(hundredths / 100), hundredths % 100));
    textCountUpTimer->SetText(ClockTime(int(spentSeconds)).ToString());
}

void MemorizePhaseComponent::FinishShowcase() {
    // The exchange lets the signal through once for each Start, even if the cards are repeated.
    if (!std::exchange(showcaseFinished, true)) OnShowcaseFinished();
}
}
