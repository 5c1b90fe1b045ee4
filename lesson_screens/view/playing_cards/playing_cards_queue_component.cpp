/*
 * Steps through a sequence of cards with two widgets, one of which slides over the other. Next,
 * Prev and Repeat pick a target and pass it to ShowCard, which draws both cards, starts the slide
 * and commits the new index when it completes. Until then isAnimating turns further moves away.
 */
#include "lesson_screens/view/playing_cards/playing_cards_queue_component.h"
#include "engine/device/device.h"

namespace lesson_screens {

static constexpr double cardTurnDuration = 0.4, cardRepeatDuration = 0.2;

void PlayingCardsQueueComponent::Setup(std::vector<PlayingCard> cards) {
    Log.Debug("Setup: {0}", cards.size());
    // The flag is cleared here and not left to the dropped move's completion, or later moves could
    // stay refused.
    cardSwipeAnimation.Kill();
    isAnimating = false;
    sequence = std::move(cards);
    currentCardIndex = 0;
    Draw(*card01, 0);
    card02->SetActive(false);
}

void PlayingCardsQueueComponent::Next() {
    if (isAnimating) return Log.Warn("Next: Cancelled!");
    // The index may reach TotalCount(), one past the last card: three cards give the places 0 to
    // 3, and Draw hides the card at 3.
    if (currentCardIndex < TotalCount()) ShowCard(currentCardIndex + 1, cardTurnDuration);
}

void PlayingCardsQueueComponent::Prev() {
    if (isAnimating) return Log.Warn("Prev: Cancelled!");
    if (currentCardIndex > 0) ShowCard(currentCardIndex - 1, cardTurnDuration);
}

void PlayingCardsQueueComponent::Repeat() {
    if (isAnimating) return Log.Warn("Repeat: Cancelled!");
    if (currentCardIndex > 0) ShowCard(currentCardIndex - 1, cardRepeatDuration, true);
}

void PlayingCardsQueueComponent::Draw(PlayingCardComponent& card, int index) {
    card.SetActive(index < TotalCount());
    card.Item().SetOffset({});
    if (index < TotalCount()) card.SetCard(sequence[index]);
}

// The earlier of the two cards lies on top: it leaves to the left, or comes back from there.
void PlayingCardsQueueComponent::ShowCard(int index, double duration, bool repeats) {
    isAnimating = true;
    const bool isForward = index > currentCardIndex;
    // Half the canvas plus half the card takes a centred card just out of sight: widths of 1000
    // and 200 give -600.
    const QPointF left(-(Device::Now().Profile().CanvasSize().width() + card01->Item().Size().width()) / 2, 0);
    Draw(*card01, std::min(index, currentCardIndex));
    Draw(*card02, std::max(index, currentCardIndex));
    if (!isForward) card01->Item().SetOffset(left);
    const auto onComplete = [this, index, repeats] {
        Draw(*card01, index);
        card02->SetActive(false);
        currentCardIndex = index;
        isAnimating = false;
        OnCardChanged(index);
        // Comes after isAnimating is cleared, or Repeat would refuse itself. From 3 it runs to 2,
        // 1 and 0, where it stops.
        if (repeats) Repeat();
    };
    cardSwipeAnimation = card01->Item().MoveOffset(isForward ? left : QPointF(), duration);
    cardSwipeAnimation.Ease(isForward ? QEasingCurve::InBack : QEasingCurve::OutBack).OnComplete({this, onComplete});
}
}
