#pragma once
#include <QString>

namespace lesson_screens {

enum class Suit { None, Hearts, Diamonds, Clubs, Spades };
enum class CardCode { None, Ace, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King };
inline constexpr int suitsCount = 4, codesCount = 13;

struct CardCodeExtensions {
    static constexpr bool HasPicture(CardCode code) { return code >= CardCode::Jack; }
};

constexpr bool isRed(Suit suit) { return suit == Suit::Hearts || suit == Suit::Diamonds; }

struct PlayingCard {
    lesson_screens::Suit Suit{};
    lesson_screens::CardCode CardCode{};

    // "10H", "QS". What cannot be read is a king, and clubs; what is missing is written as a king, and spades.
    static PlayingCard FromText(const QString& text);
    QString Text() const;
    bool operator==(const PlayingCard&) const = default;
};

// What a card is drawn with, by the names that its template knows. Each is empty where there is none.
struct PlayingCardAssets {
    static QString GetCodeText(CardCode code); // "A", "10"
    static QString GetSuitIcon(Suit suit);
    static QString GetPicture(Suit suit, CardCode code);
    static QString GetColor(Suit suit);
};
}
