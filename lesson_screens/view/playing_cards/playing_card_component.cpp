#include "lesson_screens/view/playing_cards/playing_card_component.h"
#include "records/enum_names.h"

namespace lesson_screens {

QString suitIcon(Suit suit) { return std::array{"", "heart", "diamond", "club", "spade"}.at(int(suit)); }

// Which of the template's 19 marks a code shows.
static QVariantList cardPattern(CardCode code) {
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
    return hasPicture(code) ? QVariantList{18, 19} : patterns[int(code)];
}

void PlayingCardComponent::SetCard(PlayingCard card, Suit colorHint) {
    using enum CardCode;
    const Suit color = card.Suit != Suit::None ? card.Suit : colorHint;
    if (std::exchange(shown, {card, color}) == std::pair(card, color)) return;
    const CardCode drawn = card.Suit != Suit::None ? card.CardCode : None;
    Item().SetProperty("pattern", QVariantList());
    Item().SetProperty("code", codeText(card.CardCode));
    Item().SetProperty("suit", suitIcon(card.Suit));
    Item().SetProperty("ink", color == Suit::None ? "" : isRed(color) ? "red" : "black");
    Item().SetProperty("pipScale", drawn == Ace ? 1 : drawn == Two ? 0.81 : drawn == Three ? 0.68 : 0.53);
    Item().SetProperty("picture", hasPicture(drawn) ? "card-" + card.Text() : "");
    Item().SetProperty("pattern", cardPattern(drawn));
}

void PlayingCardComponent::SetOutline(PlayingCardOutline outline) { Item().SetProperty("outline", records::nameOf(outline)); }
}
