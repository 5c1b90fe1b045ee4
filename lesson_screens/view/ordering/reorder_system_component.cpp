/*
 * Lets rows be dragged through a scrolling list. The vector order says which row has which place,
 * while the held row is only drawn away from its own. Each movement of the finger or the list runs
 * OnDrag, which moves the row and swaps it with neighbours until it is near its place again. On
 * release it glides there.
 */
#include "lesson_screens/view/ordering/reorder_system_component.h"

namespace lesson_screens {

void ReorderSystemComponent::PostConstruct() {
    // The list can move under a finger that rests, so the held row has to be placed anew.
    BindTorvikEvent(autoScroll->Item().OnScroll, [this](double) { OnDrag(); }); // by itself or by the wheel
    BindTorvikEvent(autoScroll->Item().OnBeginDrag, [this] { onScrollBegin(); });
}

void ReorderSystemComponent::Subscribe(HeldItem& row, bool movable) {
    row.Rect().SetProperty("place", int(order.size()));
    row.Rect().SetProperty("movable", movable);
    order.push_back(&row);
    if (!movable) return;
    row.SetHoldTime(containerItems->Property("holdTime").toDouble());
    BindTorvikEvent(row.OnTouchUp, [&row] { row.SetMark({}); });
    BindTorvikEvent(row.OnDragBegin, [this, &row] { OnDragBegin(row); });
    BindTorvikEvent(row.OnDragging, [this](QPointF to) {
        finger = to;
        OnDrag();
    });
    BindTorvikEvent(row.OnDragEnd, [this, &row] { OnDragEnd(row); });
}

void ReorderSystemComponent::OnDragBegin(HeldItem& row) {
    // Has to come before the new row is stored, because OnDragEnd sets draggedItem to null.
    if (draggedItem) draggedItem->LetGo(); // another finger has it
    draggedItem = &row;
    row.SetMark({});
    containerItems->SetProperty("shadowPlace", GetItemOrderIndex(row));
    autoScroll->SetObservingTransform(&row.Rect());
}

void ReorderSystemComponent::OnDrag() {
    if (!draggedItem) return;
    draggedItem->Follow(finger, Qt::Vertical);
    const auto sight = autoScroll->Item().CanvasRect(), row = draggedItem->Rect().CanvasRect();
    // If sight ends at 500 and the row at 520, the finger's point is moved by -20, and the second
    // Follow puts the row back inside.
    finger.ry() += std::max(sight.top() - row.top(), 0.) + std::min(sight.bottom() - row.bottom(), 0.); // it stays in sight
    draggedItem->Follow(finger, Qt::Vertical);
    // One quick movement can pass several rows, and each swap takes the row one place further.
    while (TrySwap()) {}
}

// The row in the hand stands at its shadow's place, and is only seen elsewhere: its offset is how far.
bool ReorderSystemComponent::TrySwap() {
    auto& held = draggedItem->Rect();
    const double away = held.Offset().y();
    // With a height of 60 and a spacing of 10 it swaps from 40 on. Among equal rows the next place
    // is 70 away, so the offset becomes -30, which is too little to swap straight back.
    if (std::abs(away) < held.Size().height() / 2 + containerItems->Property("spacing").toDouble()) return false;
    const int from = GetItemOrderIndex(*draggedItem);
    const int to = from + (away > 0 ? 1 : -1);
    if (to < 0 || to >= std::ssize(order)) return false;

    auto& other = order[to]->Rect();
    std::swap(order[from], order[to]);
    glide({&other}, [&] { other.SetProperty("place", from); });
    held.SetProperty("place", to);
    containerItems->SetProperty("shadowPlace", to);
    // The row's own place has changed, so its offset must be measured anew before the next round
    // of the loop.
    draggedItem->Follow(finger, Qt::Vertical);
    // Signalled last, so that listeners who ask for places get the new ones.
    onItemsSwapped(to);
    return true;
}

void ReorderSystemComponent::OnDragEnd(HeldItem& row) {
    // From here on OnDrag returns at once, so scrolling no longer moves the released row.
    draggedItem = nullptr;
    autoScroll->SetObservingTransform(nullptr);
    containerItems->SetProperty("shadowPlace", -1);
    glide({&row.Rect()}, [&] { row.Rect().MoveTo(*containerItems, GetItemOrderIndex(row)); }); // the tab key goes by this order
}

void ReorderSystemComponent::LetGo() {
    for (auto* row : order) row->LetGo();
}

void ReorderSystemComponent::BlockInput(bool block) {
    for (auto* row : order) row->SetBlockRaycasts(!block);
}
}
