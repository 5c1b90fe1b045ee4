#include "lesson_screens/view/flash_cards/flash_cards_queue_component.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

static constexpr int maxVisibleFlashCards = 3;
static constexpr double flashCardsMoveDuration = 0.2;

void FlashCardsQueueComponent::Initialize(const std::vector<FlashCardData>& cards) {
    queue.assign(cards.begin(), cards.end());
    cardComponents = ui::reuseChildren<FlashCardComponent>(Item(), "FlashCard", maxVisibleFlashCards);
    std::ranges::reverse(cardComponents);
    ShowCards();
    rescaling.Kill(true);
    BindTorvikEvent(Item().OnResize, [this] {
        for (int place = 1; place < maxVisibleFlashCards; ++place) PutAt(cardComponents[place]->Item(), place);
    });
}

// Cards shrink towards a point above the stack, so those behind look out over the first.
void FlashCardsQueueComponent::PutAt(Panel& card, double place) {
    constexpr double scaleStep = 0.1, cardPivotY = 1.33;
    card.SetScale(1 - scaleStep * place);
    card.SetOffset({0, -scaleStep * place * (cardPivotY - 0.5) * Item().Size().height()});
}

// Each comes forward by one place.
void FlashCardsQueueComponent::ShowCards() {
    for (int place = 0; place < maxVisibleFlashCards; ++place) {
        cardComponents[place]->SetInitialState();
        cardComponents[place]->SetActive(place < CardsCount());
    }
    if (queue.empty()) return;
    CurrentFlashCard().SetData(CurrentData());
    CurrentFlashCard().SetState(FlashCardState::Question | FlashCardState::QuestionHint);
    CurrentFlashCard().SetInteractable(true);
    const auto comeForward = [this](double f) {
        for (int place = 0; place < maxVisibleFlashCards; ++place) PutAt(cardComponents[place]->Item(), place + 1 - f);
    };
    comeForward(0);
    rescaling.Kill();
    rescaling = Tween::Run(Item(), flashCardsMoveDuration, comeForward);
}

void FlashCardsQueueComponent::RemoveCurrent(SwipeDirection direction, const Callback<>& onComplete) {
    if (queue.empty() || std::exchange(taskIsRunning, true)) return;
    CurrentFlashCard().SetInteractable(false);
    CurrentFlashCard().Swipe(direction, {this, [this, onComplete] {
                                             CurrentFlashCard().Item().MoveTo(Item(), 0);
                                             std::ranges::rotate(cardComponents, cardComponents.begin() + 1);
                                             queue.pop_front();
                                             ShowCards();
                                             taskIsRunning = false;
                                             onComplete();
                                         }});
}

void FlashCardsQueueComponent::ReturnCurrent(const Callback<>& onComplete) {
    if (queue.empty() || std::exchange(taskIsRunning, true)) return;
    CurrentFlashCard().SetInteractable(false);
    CurrentFlashCard().Item().MoveOffset({}, flashCardsMoveDuration).OnComplete({this, [this, onComplete] {
                                                                                     CurrentFlashCard().SetInteractable(true);
                                                                                     taskIsRunning = false;
                                                                                     onComplete();
                                                                                 }});
}

void FlashCardsQueueComponent::Add(const FlashCardData& data) {
    queue.push_back(data);
    if (CardsCount() == 1) return ShowCards();
    if (CardsCount() <= maxVisibleFlashCards) cardComponents[CardsCount() - 1]->SetActive(true);
}
}
