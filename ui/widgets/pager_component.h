#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// Pages side by side, which the user swipes one at a time. It places and sizes them: their roots have no anchors.
class PagerComponent : public WidgetView<ScrollView> {
public:
    static constexpr double SwipeMinimumPercent = 0.15;

    void AddTab(Panel& tab);    // AddTab(makeChild(pager->Item(), "Template"))
    void DestroyTab(int index); // never the first
    void DestroyLastTab() { DestroyTab(Count() - 1); }
    const std::vector<Panel*>& Tabs() const { return tabs; }
    int ActiveTab() const { return activeTab; } // -1 until the first switch
    bool IsSwitching() const { return Flag("switching"); }
    // A page takes twice the snap time.
    void SwitchTab(int index) { SwitchTab(index, Number("snapTime")); }
    void SwitchTab(int index, double maxSnapTime);
    void SwitchTabImmediately(int index) { SwitchTab(index, 0); }

    // Drags that begin in a page come by themselves. These are for one that its touch area keeps, or that begins elsewhere.
    virtual void OnBeginDrag();
    virtual void OnDrag(const TouchArea::Touch& touch);
    virtual void OnEndDrag();

    Signal<int> TabChanged; // when a switch begins: ActiveTab() is still the old one
    Signal<int> OnTabSwitched;
    Signal<> TabAdded, onBeginDrag, onEndDrag;

protected:
    bool KeepsNames() const override { return true; }
    void PostConstruct() override;
    virtual void TrySnapTab();

private:
    int Count() const { return int(tabs.size()); }
    double PagesScrolled() const;
    void ScrollToPage(double page);
    void LayOutTabs();
    void SnapTo(int index, double snapTime);
    void Turn(int by);
    Widget<Button> buttonLeft{this, "left"};
    Widget<Button> buttonRight{this, "right"};
    std::vector<Panel*> tabs;
    int activeTab = -1;
    bool isDragging = false;
    Tween snap;
};
}
