/*
 * Translates cards to and from the short texts used for them, and to the names of their icons,
 * pictures and colours. The tables are indexed by the values of the enums, so their order must
 * follow the enums, with the entry for None first.
 */
#include "lesson_screens/view/playing_cards/playing_card.h"
#include <QStringList>
#include <array>

namespace lesson_screens {

QString PlayingCardAssets::GetCodeText(CardCode code) {
    static const QStringList texts{"", "A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
    return texts.at(int(code));
}

QString PlayingCardAssets::GetSuitIcon(Suit suit) { return std::array{"", "heart", "diamond", "club", "spade"}.at(int(suit)); }

QString PlayingCardAssets::GetPicture(Suit suit, CardCode code) {
    return suit != Suit::None && CardCodeExtensions::HasPicture(code) ? "card-" + PlayingCard{suit, code}.Text() : "";
}

QString PlayingCardAssets::GetColor(Suit suit) { return suit == Suit::None ? "" : isRed(suit) ? "red" : "black"; }

// None shares the letter S with spades, so a card without a suit is written as a spade.
static QChar suitLetter(Suit suit) { return u"SHDCS"[int(suit)]; }

// "10H" gives the ten of hearts. Clubs is not tested for, being the default; a text that matches
// nothing becomes the king of clubs.
PlayingCard PlayingCard::FromText(const QString& text) {
    PlayingCard card{Suit::Clubs, CardCode::King};
    for (int code = 1; code <= codesCount; ++code)
        if (text.startsWith(PlayingCardAssets::GetCodeText(lesson_screens::CardCode(code)))) card.CardCode = lesson_screens::CardCode(code);
    for (const auto suit : {Suit::Hearts, Suit::Diamonds, Suit::Spades})
        if (text.endsWith(suitLetter(suit))) card.Suit = suit;
    return card;
}

QString PlayingCard::Text() const {
    // A card with neither half entered is written "KS".
    return PlayingCardAssets::GetCodeText(CardCode == CardCode::None ? CardCode::King : CardCode) + suitLetter(Suit);
}
}
