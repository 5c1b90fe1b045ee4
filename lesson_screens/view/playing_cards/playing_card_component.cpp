/*
 * Turns a card into properties of the widget's template: corner code, suit icon, ink, picture and
 * pattern marks. SetCard compares the card with the one last shown and sets nothing if they match;
 * otherwise it sets the properties and leaves the marks to AdjustPattern.
 */
#include "lesson_screens/view/playing_cards/playing_card_component.h"
#include "records/enum_names.h"

namespace lesson_screens {

// Which of the template's 19 marks a code shows.
static QVariantList cardPattern(CardCode code) {
    // Indexed by the code's number, so the empty first row is for None and the last for Ten. Jack
    // and above must not reach it.
    static const QVariantList patterns[] = {
        {},
        {1},
        {2, 3},
        {1, 4, 5},
        {6, 7, 8, 9},
        {1, 6, 7, 8, 9},
        {6, 7, 8, 9, 10, 11},
        {2, 6, 7, 8, 9, 10, 11},
        {2, 3, 6, 7, 8, 9, 10, 11},
        {1, 6, 7, 8, 9, 12, 13, 14, 15},
        {6, 7, 8, 9, 12, 13, 14, 15, 16, 17},
    };
    return CardCodeExtensions::HasPicture(code) ? QVariantList{18, 19} : patterns[int(code)];
}

void PlayingCardComponent::SetCard(PlayingCard card, Suit colorHint) {
    const Suit color = card.Suit != Suit::None ? card.Suit : colorHint;
    // The colour compared is the resolved one, so a new hint alone does not redraw a card that has
    // its own suit.
    if (std::exchange(shown, {card, color}) == std::pair(card, color)) return;
    Item().SetProperty("pattern", QVariantList()); // the old marks are not drawn again in the new suit
    Item().SetProperty("code", PlayingCardAssets::GetCodeText(card.CardCode));
    Item().SetProperty("suit", PlayingCardAssets::GetSuitIcon(card.Suit));
    Item().SetProperty("ink", PlayingCardAssets::GetColor(color));
    Item().SetProperty("picture", PlayingCardAssets::GetPicture(card.Suit, card.CardCode));
    // Without a suit the pattern stays empty, as cleared above.
    if (card.Suit != Suit::None) AdjustPattern(card.CardCode);
}

void PlayingCardComponent::AdjustPattern(CardCode code) {
    using enum CardCode;
    Item().SetProperty("pipScale", code == Ace ? 1 : code == Two ? 0.81 : code == Three ? 0.68 : 0.53);
    Item().SetProperty("pattern", cardPattern(code));
}

void PlayingCardComponent::SetOutline(PlayingCardOutline outline) { Item().SetProperty("outline", records::nameOf(outline)); }
}
