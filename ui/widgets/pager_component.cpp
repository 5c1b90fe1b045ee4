/*
 * Lays pages side by side in a scroll view and moves between them by buttons, drags or calls.
 * These ways meet in SnapTo, which tweens the scroll position to a page and holds "switching" true
 * until it arrives. TabChanged goes out before activeTab is replaced, OnTabSwitched when the tween
 * is complete. No drag begins during a snap, but a switch to another page takes its place.
 */
#include "ui/widgets/pager_component.h"
#include <cmath>

namespace ui {

void PagerComponent::PostConstruct() {
    BindTorvikEvent(buttonLeft->OnClick, [this] { Turn(-1); });
    BindTorvikEvent(buttonRight->OnClick, [this] { Turn(1); });
    BindTorvikEvent(Item().OnBeginDrag, &PagerComponent::OnBeginDrag);
    BindTorvikEvent(Item().OnEndDrag, &PagerComponent::OnEndDrag);
    BindTorvikEvent(Item().OnResize, [this] {
        LayOutTabs();
        if (!isDragging && !IsSwitching()) ScrollToPage(activeTab);
    });
}

void PagerComponent::AddTab(Panel& tab) {
    tab.MoveTo(Node());
    tabs.push_back(&tab);
    LayOutTabs();
    TabAdded();
}

void PagerComponent::DestroyTab(int index) {
    if (index < 1 || index >= Count()) return;
    tabs[index]->Destroy();
    tabs.erase(tabs.begin() + index);
    LayOutTabs();
    // When the active page or one before it goes, the index drops by one: active 3, destroyed 1,
    // gives 2. It stays at 0 or above, since page 0 is never destroyed.
    if (activeTab >= 0) SnapTo(index <= activeTab ? activeTab - 1 : activeTab, Number("snapTime"));
}

void PagerComponent::LayOutTabs() {
    Item().SetProperty("count", Count());
    // Not the template's `pageHeight`: a resize is announced before bindings follow it.
    const auto slot = Item().Size() - QSizeF(0, Number("footHeight"));
    for (int i = 0; i < Count(); ++i) {
        if (!Flag("useTabNativeScale")) tabs[i]->SetSize(slot);
        auto spare = slot - tabs[i]->Size();
        tabs[i]->SetPosition({i * slot.width() + spare.width() / 2, spare.height() / 2});
        tabs[i]->SetScale(1);
    }
}

double PagerComponent::PagesScrolled() const {
    double width = Item().Size().width();
    return width > 0 ? Item().ScrollPosition() / width : 0;
}

void PagerComponent::ScrollToPage(double page) { Item().SetScrollPosition(page * Item().Size().width()); }

void PagerComponent::SwitchTab(int index, double maxSnapTime) {
    if (index >= 0 && index < Count() && index != activeTab) SnapTo(index, maxSnapTime);
}

void PagerComponent::SnapTo(int index, double snapTime) {
    snap.Kill();
    isDragging = false;
    Item().SetProperty("switching", true);
    // Done before the position is read, so that the tween has no way left to go.
    if (snapTime == 0) ScrollToPage(index);
    double from = PagesScrolled();
    // The time grows with the distance: a quarter of a page takes half the snap time.
    snap = Tween::Run(Node(), std::abs(from - index) * 2 * snapTime, [=, this](double f) { ScrollToPage(std::lerp(from, index, f)); });
    snap.OnComplete([=, this] {
        Item().SetProperty("switching", false);
        OnTabSwitched(index);
    });
    TabChanged(index);
    activeTab = index;
    Item().SetProperty("activeTab", index);
}

void PagerComponent::Turn(int by) {
    if (!isDragging) SwitchTab(activeTab + by);
}

void PagerComponent::OnBeginDrag() {
    if (IsSwitching() || Count() < 2) return;
    isDragging = true;
    onBeginDrag();
}

void PagerComponent::OnDrag(const TouchArea::Touch& touch) {
    if (isDragging) Item().SetScrollPosition(Item().ScrollPosition() - touch.delta.x());
}

void PagerComponent::OnEndDrag() {
    // A drag that OnBeginDrag turned down ends here, without a signal or a snap.
    if (!std::exchange(isDragging, false)) return;
    onEndDrag();
    TrySnapTab();
}

void PagerComponent::TrySnapTab() {
    int from = std::max(activeTab, 0);
    double offset = PagesScrolled() - from;
    // From page 1, a pull of 0.1 of a page falls back to 1, and one of 0.2 goes on to 2.
    int step = std::abs(offset) <= SwipeMinimumPercent ? 0 : offset > 0 ? 1 : -1;
    SnapTo(std::clamp(from + step, 0, Count() - 1), Number("snapTime"));
}
}
