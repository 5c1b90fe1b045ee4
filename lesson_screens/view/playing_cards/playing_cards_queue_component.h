#pragma once
#include "engine_layer/logger.h"
#include "lesson_screens/view/playing_cards/playing_card_component.h"

namespace lesson_screens {

// Shows a sequence a card at a time; after the last comes an empty outline. A move is ignored while another one runs.
class PlayingCardsQueueComponent final : public TorvikView {
public:
    Signal<int> OnCardChanged;

    void Setup(std::vector<PlayingCard> cards); // and shows the first
    void Next();
    void Prev();
    void Repeat(); // back to the first, card by card
    int TotalCount() const { return int(sequence.size()); }
    bool IsAnimating() const { return isAnimating; }

private:
    void ShowCard(int index, double duration, bool repeats = false);
    void Draw(PlayingCardComponent& card, int index);

    Logger Log{this, LogLevel::Debug};
    Widget<PlayingCardComponent> card01{this, "front"}; // the one that moves
    Widget<PlayingCardComponent> card02{this, "under"};
    std::vector<PlayingCard> sequence;
    int currentCardIndex = 0;
    bool isAnimating = false;
    Tween cardSwipeAnimation;
};
}
