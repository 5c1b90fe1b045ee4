#pragma once
#include <deque>
#include "lesson_screens/view/flash_cards/flash_card_component.h"

namespace lesson_screens {

// The stack: any number of cards, of which the first three are to be seen. It does one thing at a time, and ends that
// at once when it is hidden.
class FlashCardsQueueComponent final : public ui::WidgetView<Panel> {
public:
    void Initialize(const std::vector<FlashCardData>& cards);
    int CardsCount() const { return int(queue.size()); }
    const FlashCardData& CurrentData() const { return queue.front(); }
    FlashCardComponent& CurrentFlashCard() const { return *cardComponents.front(); }
    const std::vector<FlashCardComponent*>& Cards() const { return cardComponents; }

    void RemoveCurrent(SwipeDirection direction, const Callback<>& onComplete);
    void ReturnCurrent(const Callback<>& onComplete); // to its place, after a drag
    void Add(const FlashCardData& data);

private:
    static constexpr int MaxVisibleCardsCount = 3;
    static constexpr double PreferredScaleStep = 0.1, CardPivotY = 1.33, AnimationDuration = 0.2;

    void PutAt(Panel& card, double place);
    void ShowCards();

    std::deque<FlashCardData> queue;
    std::vector<FlashCardComponent*> cardComponents; // from the front
    Tween rescaling;
    bool taskIsRunning = false;
};
}
