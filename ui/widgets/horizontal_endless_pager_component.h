#pragma once
#include <cmath>
#include "ui/widgets/pager_component.h"

namespace ui {

// Pages in a ring: after the last comes the first, whichever way the user swipes. Its pages are the children of Pages(),
// whose roots have no anchors.
class HorizontalEndlessPagerComponent final : public WidgetView<TouchArea> {
public:
    Panel& Pages() const { return *pages; }
    // With the first `pageCount` children, and on the first of them.
    void Init(int pageCount) {
        count = pageCount;
        Item().SetProperty("count", count);
        Show(0);
        if (count > 0) SnapTo(0);
    }
    int ActiveTab() const { return count > 0 ? (target % count + count) % count : -1; }
    void SwitchToNextTab() {
        if (count > 1) SnapTo(target + 1);
    }

    Signal<int> OnTabSwitched;
    Signal<> onBeginDrag, onEndDrag;

private:
    bool KeepsNames() const override { return true; }

    void PostConstruct() override {
        BindTorvikEvent(Item().OnResize, [this] { Show(position); });
        BindTorvikEvent(Item().OnBeginDrag, [this](const TouchArea::Touch&) {
            snap.Kill();
            onBeginDrag();
        });
        BindTorvikEvent(Item().OnDrag, [this](const TouchArea::Touch& touch) {
            if (count > 1) Show(std::clamp(position - touch.delta.x() / Item().Size().width(), target - 1., target + 1.));
        });
        BindTorvikEvent(Item().OnEndDrag, [this](const TouchArea::Touch&) {
            const double pulled = position - target;
            onEndDrag();
            SnapTo(target + (std::abs(pulled) <= PagerComponent::SwipeMinimumPercent ? 0 : pulled > 0 ? 1 : -1));
        });
    }

    void SnapTo(int page) {
        snap.Kill();
        target = page;
        Item().SetProperty("activeTab", ActiveTab());
        snap = Tween::Run(Node(), Number("snapTime"), [this, from = position](double f) { Show(std::lerp(from, double(target), f)); });
        snap.OnComplete([this] { OnTabSwitched(ActiveTab()); });
    }

    // Each page stands on the side where it is nearest.
    void Show(double to) {
        position = to;
        const auto children = pages->Children();
        for (int i = 0; i < count; ++i)
            dynamic_cast<Panel&>(*children.at(i)).SetPosition({std::remainder(i - position, count) * Item().Size().width(), 0});
    }

    Widget<Panel> pages{this, "pages"};
    int count = 0;
    int target = 0; // this and the position count on beyond the ends
    double position = 0;
    Tween snap;
};
}
