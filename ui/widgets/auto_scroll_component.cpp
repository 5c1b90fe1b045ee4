/*
 * Compares the middle of the observed item with the view's edges on every update and scrolls
 * towards the edge it is near. Check picks the direction and stores the position for the next
 * comparison, so it must run once per update; Update turns its answer into signals and speed.
 */
#include "ui/widgets/auto_scroll_component.h"
#include "engine/scene/stage.h"

namespace ui {

void AutoScrollComponent::SetObservingTransform(Panel* item) {
    observed = item ? item->Weak() : std::weak_ptr<SceneNode>();
    previousY = item ? item->CanvasRect().center().y() : 0;
}

void AutoScrollComponent::OnViewEnable() { BindTorvikEvent(Stage::Now().OnUpdate, &AutoScrollComponent::Update); }

std::optional<AutoScrollComponent::Pull> AutoScrollComponent::Check() {
    auto* item = static_cast<Panel*>(observed.lock().get());
    if (!item) return {};
    double y = item->CanvasRect().center().y();
    double moved = y - std::exchange(previousY, y);
    bool instant = Flag("instantReaction");
    double threshold = Number("threshold");
    auto& view = Item();
    auto viewport = view.CanvasRect();

    // Without instant reaction the item has to move towards the edge in this very update; holding
    // it still ends the scrolling.
    if ((moved > 0 || instant) && viewport.bottom() - y <= threshold) {
        if (view.ScrollPosition() < view.Extent()) return Pull{1, viewport.bottom() - y};
    } else if ((moved < 0 || instant) && y - viewport.top() <= threshold) {
        if (view.ScrollPosition() > 0) return Pull{-1, y - viewport.top()};
    }
    return {};
}

void AutoScrollComponent::Update(double seconds) {
    auto pull = Check();
    if (std::exchange(isScrolling, pull.has_value()) != pull.has_value()) pull ? OnScrollStarted() : OnScrollEnded();
    if (!pull) return;
    QEasingCurve acceleration(QEasingCurve::Type(Number("accelerationCurve")));
    // Nearer is further along the curve: with a threshold of 100, a distance of 25 asks for its
    // value at 0.75.
    double speed = Number("maxSpeed") * Item().Extent() * acceleration.valueForProgress(1 - pull->distance / Number("threshold"));
    Item().SetScrollPosition(Item().ScrollPosition() + pull->direction * speed * seconds);
    OnScrolling();
}
}
