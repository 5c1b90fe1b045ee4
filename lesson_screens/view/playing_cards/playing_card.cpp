#include "lesson_screens/view/playing_cards/playing_card.h"
#include <QStringList>

namespace lesson_screens {

QString codeText(CardCode code) {
    static const QStringList texts{"", "A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
    return texts.at(int(code));
}

static QChar suitLetter(Suit suit) { return u"SHDCS"[int(suit)]; }

PlayingCard PlayingCard::FromText(const QString& text) {
    PlayingCard card{Suit::Clubs, CardCode::King};
    for (int code = 1; code <= codesCount; ++code)
        if (text.startsWith(codeText(lesson_screens::CardCode(code)))) card.CardCode = lesson_screens::CardCode(code);
    for (const auto suit : {Suit::Hearts, Suit::Diamonds, Suit::Spades})
        if (text.endsWith(suitLetter(suit))) card.Suit = suit;
    return card;
}

QString PlayingCard::Text() const { return codeText(CardCode == CardCode::None ? CardCode::King : CardCode) + suitLetter(Suit); }
}
