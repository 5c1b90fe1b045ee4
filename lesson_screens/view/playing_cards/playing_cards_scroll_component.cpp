/*
 * Lays out a long row of places with at most ten cards and moves it by drag, throw or tap. Every
 * movement goes through SetPosition, which takes a fractional place for the middle, offsets the
 * pool and reports each card that changes its place. Drags call it directly, while taps and the
 * end of a drag go through SnapToIndex, which glides to a whole place and sends OnSnapped.
 */
#include "lesson_screens/view/playing_cards/playing_cards_scroll_component.h"
#include "engine/scene/stage.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void PlayingCardsScrollComponent::PostConstruct() {
    using Touch = const TouchArea::Touch&;
    // Offsets and pitch come from the item's size, so the same position has to be laid out again.
    BindTorvikEvent(Item().OnResize, [this] { SetPosition(position); });
    BindTorvikEvent(Item().OnPointerDown, [this](Touch) { isDragged = false; });
    BindTorvikEvent(Item().OnDrag, &PlayingCardsScrollComponent::OnContentDrag);
    BindTorvikEvent(Item().OnEndDrag, [this](Touch) { OnContentEndDrag(); });
    BindTorvikEvent(Item().OnPointerClick, [this](Touch touch) {
        // A touch 1.2 pitches right of the middle at position 3 gives 4.2, and so place 4.
        const int tapped = qRound(position + (touch.position.x() - Item().Size().width() / 2) / Pitch());
        if (!isDragged && HasIndex(tapped)) SnapToIndex(tapped, false);
    });
}

void PlayingCardsScrollComponent::Setup(int count) {
    constexpr int itemsPool = 10;
    Log.Debug("SetupImpl: {0}", count);
    itemsCount = count;
    items.clear();
    // Each card starts with its own number as its place, which is what position 0 needs. The first
    // snap therefore sends no OnPoolItemSnapped, and the owner draws the cards on OnSnapped.
    for (auto* card : ui::reuseChildren<PlayingCardComponent>(Item(), "PlayingCard", std::min(count, itemsPool)))
        items.push_back({card, int(items.size())});
    if (count > 0) SnapToIndex(0, true);
}

// A card keeps the remainder of its place by the pool's size, so only the one that goes to the other end is drawn anew.
void PlayingCardsScrollComponent::SetPosition(double to) {
    position = to;
    const int pool = int(items.size());
    // With 52 places, a pool of 10 and position 20, the cards show 16 to 25. Near the ends the
    // window stops at 0 or 42.
    const int first = std::clamp(int(std::floor(position)) + 1 - pool / 2, 0, itemsCount - pool);
    for (int index = first; index < first + pool; ++index) {
        auto& item = items[index % pool];
        item.card->Item().SetOffset({(Item().Size().width() - CardWidth()) / 2 + (index - position) * Pitch(), 0});
        // The new place is stored before the signal, so a listener can read it from Items().
        if (std::exchange(item.index, index) != index) OnPoolItemSnapped(index % pool);
    }
}

void PlayingCardsScrollComponent::SnapToIndex(int itemIndex, bool immediate) {
    if (!HasIndex(itemIndex)) return Log.Error("SnapToIndex: Index is out of range: {0}!", itemIndex);
    scrollTween.Kill();
    // Half a place or more takes the full 0.4 seconds; a quarter takes 0.2.
    const double seconds = std::min(std::abs(itemIndex - position) * 2, 1.) * MaxSnapTime;
    const auto slide = [this, from = position, itemIndex](double f) { SetPosition(std::lerp(from, itemIndex, f)); };
    if (immediate || seconds == 0)
        slide(1);
    else
        scrollTween = Tween::Run(Item(), seconds, slide).Ease(QEasingCurve::OutExpo);
    OnSnapped(itemIndex);
}

void PlayingCardsScrollComponent::OnContentBeginDrag() {
    Log.Debug("OnContentBeginDrag");
    scrollTween.Kill();
    velocity = 0;
    lastSample = {Stage::Now().Time(), position};
}

void PlayingCardsScrollComponent::OnContentDrag(const TouchArea::Touch& touch) {
    if (!std::exchange(isDragged, true)) OnContentBeginDrag();
    Log.Debug("OnContentDrag");
    const double now = Stage::Now().Time();
    // The limits round to the first and last place: five places allow -0.4 to 4.4. An empty row is
    // left out because the limits would cross.
    if (itemsCount > 0) SetPosition(std::clamp(position - touch.delta.x() / Pitch(), -0.4, itemsCount - 0.6));
    // Speed is measured over at least 0.04 seconds, so that tiny intervals do not distort it.
    if (now - lastSample.first < 0.04) return;
    velocity = (position - lastSample.second) / (now - lastSample.first);
    lastSample = {now, position};
}

// A row that is thrown glides on.
void PlayingCardsScrollComponent::OnContentEndDrag() {
    Log.Debug("OnContentEndDrag");
    if (itemsCount == 0) return;
    constexpr double glideSeconds = 0.2;
    // A finger that rested before letting go leaves an old sample, and that is no throw. The speed
    // is turned from places into the item's own units for the threshold.
    const bool isThrown = Stage::Now().Time() - lastSample.first < 0.1 && std::abs(velocity) * Pitch() > MagnetizeVelocityThreshold;
    SnapToIndex(std::clamp(qRound(position + (isThrown ? velocity * glideSeconds : 0)), 0, itemsCount - 1), false);
}
}
