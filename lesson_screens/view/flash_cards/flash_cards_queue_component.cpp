/*
 * Shows a queue of any length with a fixed set of card widgets that are used again and again. The
 * first widget stands for the head of the queue and is the one that carries text; the others are
 * blank backs that suggest depth. Removing a card swipes the first widget away, puts it at the
 * back, pops the data and deals afresh. One flag keeps removal and return from overlapping.
 */
#include "lesson_screens/view/flash_cards/flash_cards_queue_component.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void FlashCardsQueueComponent::Initialize(const std::vector<FlashCardData>& cards) {
    queue.assign(cards.begin(), cards.end());
    cardComponents = ui::reuseChildren<FlashCardComponent>(Item(), "FlashCard", MaxVisibleCardsCount);
    // The list runs against the order of the children, so the front card is the last child.
    std::ranges::reverse(cardComponents);
    ShowCards();
    rescaling.Kill(true);
    BindTorvikEvent(Item().OnResize, [this] {
        // Place 0 is left out: its offset is zero at any size, and a drag may have moved that
        // card.
        for (int place = 1; place < MaxVisibleCardsCount; ++place) PutAt(cardComponents[place]->Item(), place);
    });
}

// Cards shrink towards a point above the stack, so those behind look out over the first.
void FlashCardsQueueComponent::PutAt(Panel& card, double place) {
    // For a height of 1000, place 1 gets the scale 0.9 and the offset -0.1 * 0.83 * 1000 = -83;
    // place 2 gets 0.8 and -166.
    card.SetScale(1 - PreferredScaleStep * place);
    card.SetOffset({0, -PreferredScaleStep * place * (CardPivotY - 0.5) * Item().Size().height()});
}

// Each comes forward by one place.
void FlashCardsQueueComponent::ShowCards() {
    for (int place = 0; place < MaxVisibleCardsCount; ++place) {
        cardComponents[place]->SetInitialState();
        cardComponents[place]->SetActive(place < CardsCount());
    }
    if (queue.empty()) return;
    CurrentFlashCard().SetData(CurrentData());
    CurrentFlashCard().SetState(FlashCardState::Question | FlashCardState::QuestionHint);
    CurrentFlashCard().SetInteractable(true);
    // As f runs from 0 to 1, the front card goes from place 1 to 0 and the last from place 3 to 2.
    const auto comeForward = [this](double f) {
        for (int place = 0; place < MaxVisibleCardsCount; ++place) PutAt(cardComponents[place]->Item(), place + 1 - f);
    };
    comeForward(0);
    rescaling.Kill();
    rescaling = Tween::Run(Item(), AnimationDuration, comeForward);
}

void FlashCardsQueueComponent::RemoveCurrent(SwipeDirection direction, const Callback<>& onComplete) {
    // An empty queue returns before the flag is set. A call during another task is dropped, and
    // its onComplete is not called.
    if (queue.empty() || std::exchange(taskIsRunning, true)) return;
    CurrentFlashCard().SetInteractable(false);
    const auto onGone = [this, onComplete] {
        // The widget becomes the first child and the last in the list, which keeps both orders
        // opposite.
        CurrentFlashCard().Item().MoveTo(Item(), 0);
        std::ranges::rotate(cardComponents, cardComponents.begin() + 1);
        queue.pop_front();
        ShowCards();
        // Cleared before the callback, so that the callback may start the next task.
        taskIsRunning = false;
        onComplete();
    };
    CurrentFlashCard().Swipe(direction, {this, onGone});
}

void FlashCardsQueueComponent::ReturnCurrent(const Callback<>& onComplete) {
    if (queue.empty() || std::exchange(taskIsRunning, true)) return;
    CurrentFlashCard().SetInteractable(false);
    const auto onBack = [this, onComplete] {
        CurrentFlashCard().SetInteractable(true);
        taskIsRunning = false;
        onComplete();
    };
    CurrentFlashCard().Item().MoveOffset({}, AnimationDuration).OnComplete({this, onBack});
}

void FlashCardsQueueComponent::Add(const FlashCardData& data) {
    queue.push_back(data);
    // The first card into an empty queue has to be dealt in full. A second or third needs just its
    // blank back, and later ones wait unseen.
    if (CardsCount() == 1) return ShowCards();
    if (CardsCount() <= MaxVisibleCardsCount) cardComponents[CardsCount() - 1]->SetActive(true);
}
}
