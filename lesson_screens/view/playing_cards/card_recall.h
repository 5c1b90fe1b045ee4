#pragma once
#include <vector>
#include "lesson_screens/view/playing_cards/playing_card.h"

namespace lesson_screens {

struct PlayingCardAnswer {
    lesson_screens::PlayingCard PlayingCard;
    bool IsCorrect = false; // as last validated
};

// A sequence of cards, what has been entered for each place, and what is left to choose. Each 52 places are a deck of their own.
class CardRecall {
public:
    CardRecall() = default;
    // fromSequence: only the cards that were shown can be chosen, not those of a whole deck.
    CardRecall(std::vector<PlayingCard> cards, bool fromSequence);

    int Count() const { return int(sequence.size()); }
    const PlayingCardAnswer& Input(int place) const { return input.at(place); }
    void Enter(int place, PlayingCard card) { input.at(place).PlayingCard = card; }
    bool IsRight(int place) const { return Input(place).PlayingCard == sequence.at(place); }
    int FirstWrong() const; // Count() when there is none
    // For the server. What is missing is written as the king of spades, and must not earn that card's point.
    QString Text(int place) const;
    void Validate();
    void EmptyWrongInputs();

    // Beside the half that the place holds already.
    bool IsAvailable(int place, Suit suit) const;
    bool IsAvailable(int place, CardCode code) const;
    Suit GeneralColor(CardCode code) const; // a suit of the one colour that the code can have, or none

private:
    bool IsLeft(int place, PlayingCard half, PlayingCard whole, int inADeck) const;

    std::vector<PlayingCard> sequence;
    std::vector<PlayingCardAnswer> input;
    bool sequenceRecallMode = false;
};
}
