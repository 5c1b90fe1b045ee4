#pragma once
#include <QString>

namespace lesson_screens {

enum class Suit { None, Hearts, Diamonds, Clubs, Spades };
enum class CardCode { None, Ace, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King };
inline constexpr int suitsCount = 4, codesCount = 13;

constexpr bool hasPicture(CardCode code) { return code >= CardCode::Jack; }
constexpr bool isRed(Suit suit) { return suit == Suit::Hearts || suit == Suit::Diamonds; }
QString codeText(CardCode code); // "A", "10"; empty for none

struct PlayingCard {
    lesson_screens::Suit Suit{};
    lesson_screens::CardCode CardCode{};

    // "10H", "QS". What cannot be read is a king, and clubs; what is missing is written as a king, and spades.
    static PlayingCard FromText(const QString& text);
    QString Text() const;
    bool operator==(const PlayingCard&) const = default;
};
}
