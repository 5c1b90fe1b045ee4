#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// A vertical scroll view that moves by itself while the middle of an item is near its top or bottom edge.
class AutoScrollComponent final : public WidgetView<ScrollView> {
public:
    void SetObservingTransform(Panel* item); // null: none
    void SetTopScrollPosition() { Item().SetScrollPosition(0); }
    bool IsScrolling() const { return isScrolling; }
    Signal<> OnScrollStarted, OnScrolling, OnScrollEnded;

private:
    struct Pull {
        int direction;   // 1 towards the end
        double distance; // of the item from that edge
    };
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
    void Update(double seconds);
    std::optional<Pull> Check();
    std::weak_ptr<SceneNode> observed;
    double previousY = 0;
    bool isScrolling = false;
};
}
