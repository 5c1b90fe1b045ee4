#pragma once
#include "lesson_screens/view/playing_cards/playing_card.h"
#include "ui/widgets/widget_view.h"

namespace lesson_screens {

enum class PlayingCardOutline { Default, Selected, Correct, Incorrect };

class PlayingCardComponent final : public ui::WidgetView<Panel> {
public:
    // Half a card shows only in its corners; without a suit, in the colour of `colorHint`.
    void SetCard(PlayingCard card, Suit colorHint = Suit::None);
    void SetOutline(PlayingCardOutline outline);

private:
    void AdjustPattern(CardCode code);

    std::pair<PlayingCard, Suit> shown;
};
}
