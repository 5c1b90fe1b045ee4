#pragma once
#include "engine_layer/logger.h"
#include "lesson_screens/view/playing_cards/playing_card_component.h"

namespace lesson_screens {

// A row of any number of places, shown by a small pool of cards. It comes to rest with one place in the middle: the
// nearest after a drag, or the one that was tapped.
class PlayingCardsScrollComponent final : public ui::WidgetView<TouchArea> {
public:
    struct PoolItem {
        PlayingCardComponent* card;
        int index; // the place that it shows
    };
    // As the row sets off for a place: what is entered while it still glides belongs to that one.
    Signal<int> OnSnapped;
    Signal<int> OnPoolItemSnapped; // this one of Items() shows another place now

    void Setup(int count);
    void SnapToIndex(int itemIndex, bool immediate);
    const std::vector<PoolItem>& Items() const { return items; }

private:
    static constexpr double MaxSnapTime = 0.4, MagnetizeVelocityThreshold = 300;

    void PostConstruct() override;
    bool HasIndex(int index) const { return index >= 0 && index < itemsCount; }
    double CardWidth() const { return Item().Size().height() * 5 / 7; }
    double Pitch() const { return CardWidth() + 50; } // from one card to the next
    void SetPosition(double to);
    void OnContentBeginDrag();
    void OnContentDrag(const TouchArea::Touch& touch);
    void OnContentEndDrag();

    Logger Log{this, LogLevel::Debug};
    std::vector<PoolItem> items;
    int itemsCount = 0;
    double position = 0;                  // the place in the middle
    double velocity = 0;                  // in places a second
    std::pair<double, double> lastSample; // time and position
    Tween scrollTween;
    bool isDragged = false;
};
}
