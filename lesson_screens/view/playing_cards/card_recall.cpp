/*
 * Compares what was entered for each place with the sequence, and works out which suits and codes
 * can still be chosen. Two vectors of equal length, indexed by place, hold the whole state. A card
 * may be half entered, with a suit or a code alone, so availability is asked for one half beside
 * the other.
 */
#include "lesson_screens/view/playing_cards/card_recall.h"
#include <algorithm>

namespace lesson_screens {

CardRecall::CardRecall(std::vector<PlayingCard> cards, bool fromSequence) :
    sequence(std::move(cards)), input(sequence.size()), sequenceRecallMode(fromSequence) {}

int CardRecall::FirstWrong() const {
    int place = 0;
    while (place < Count() && IsRight(place)) ++place;
    return place;
}

QString CardRecall::Text(int place) const {
    const QString text = Input(place).PlayingCard.Text();
    // If the king of spades is due and only the suit spades was entered, the text would match by
    // accident, so an empty one is returned.
    return IsRight(place) || text != sequence.at(place).Text() ? text : QString();
}

void CardRecall::Validate() {
    for (int place = 0; place < Count(); ++place) input[place].IsCorrect = IsRight(place);
}

void CardRecall::EmptyWrongInputs() {
    // A fresh answer also resets IsCorrect to false.
    for (int place = 0; place < Count(); ++place)
        if (!IsRight(place)) input[place] = {};
}

bool CardRecall::IsAvailable(int place, Suit suit) const {
    return IsLeft(place, {.Suit = suit}, {suit, Input(place).PlayingCard.CardCode}, codesCount);
}

bool CardRecall::IsAvailable(int place, CardCode code) const {
    return IsLeft(place, {.CardCode = code}, {Input(place).PlayingCard.Suit, code}, suitsCount);
}

// `half` is the suit or the code in question, and `whole` what the place would hold with it.
bool CardRecall::IsLeft(int place, PlayingCard half, PlayingCard whole, int inADeck) const {
    constexpr int deck = suitsCount * codesCount;
    const auto hasHalf = [&](PlayingCard card) {
        return half.Suit != Suit::None ? card.Suit == half.Suit : card.CardCode == half.CardCode;
    };
    int entered = 0, shown = 0;
    bool isWholeEntered = false, isWholeShown = false;
    // Place 60 belongs to the second deck, so the loop starts at 52.
    const int first = place / deck * deck;
    for (int i = first; i < std::min(first + deck, Count()); ++i) {
        shown += hasHalf(sequence[i]);
        isWholeShown |= sequence[i] == whole;
        // The place's own card is about to be replaced and must not count against the choice.
        if (i == place) continue;
        entered += hasHalf(input[i].PlayingCard);
        isWholeEntered |= input[i].PlayingCard == whole;
    }
    // The other half is still open. In sequence mode, with two hearts shown and one entered
    // elsewhere, 1 < 2 leaves hearts available; otherwise the limit is the whole deck's 13 or 4.
    if (whole == half) return entered < (sequenceRecallMode ? shown : inADeck);
    return !isWholeEntered && entered < inADeck && (isWholeShown || !sequenceRecallMode);
}

// If a seven comes only in diamonds, the result is Hearts, standing for red. A code that comes in
// both colours gives None, as does any code when the whole deck can be chosen.
Suit CardRecall::GeneralColor(CardCode code) const {
    const auto comesIn = [&](bool red) {
        return std::ranges::any_of(sequence, [&](PlayingCard card) { return card.CardCode == code && isRed(card.Suit) == red; });
    };
    if (!sequenceRecallMode) return Suit::None;
    return !comesIn(true) ? Suit::Spades : !comesIn(false) ? Suit::Hearts : Suit::None;
}
}
