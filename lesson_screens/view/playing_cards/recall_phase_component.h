#pragma once
#include "lesson_screens/view/playing_cards/card_recall.h"
#include "lesson_screens/view/playing_cards/playing_cards_scroll_component.h"

namespace lesson_screens {

// The key for a code or a suit. One that is used up shakes when it is pressed.
class ToggleCardComponent final : public ui::WidgetView<Toggle> {
public:
    void Show(bool on, bool available);

private:
    void PostConstruct() override;
    bool KeepsNames() const override { return true; }
    Widget<TouchArea> disabledButton{this, "disabledButton"};
    Tween shakeTween;
};

// The row of places, and the keys that fill the one in its middle.
class RecallPhaseComponent final : public TorvikViewDispatcher {
public:
    Signal<> OnCardSnapped;

    void Setup(CardRecall empty);
    // Before it is first shown. The keys may come sooner, or with the rest.
    void MakeKeys();
    void LayOut();
    const CardRecall& Recall() const { return recall; }
    bool IsOnLastCard() const { return currentInputIndex + 1 >= recall.Count(); }
    void SelectNextCard();

    void Validate();
    bool IsValidated() const { return validated; }
    void HideValidation();
    void HideWrongAnswersValidation(); // empties those places, and goes to the first of them

private:
    void PostConstruct() override;
    void OnViewEnable() override { LayOut(); }
    template <class Half> void Choose(Half PlayingCard::*half, Half value);
    void Refresh();
    void Draw(const PlayingCardsScrollComponent::PoolItem& item);

    Widget<PlayingCardsScrollComponent> playingCardsScroll{this, "row"};
    Widget<Label> textCounter{this, "counter"};
    Widget<Panel> containerSuits{this, "suits"};
    Widget<Panel> containerCodes{this, "codes"};
    Widget<Panel> togglesRaycastBlocker{this, "keysBlocker"};
    std::vector<ToggleCardComponent*> togglesSuits, togglesCardCodes;
    CardRecall recall;
    int currentInputIndex = 0;
    bool isLaidOut = false;
    bool validated = false;
};
}
