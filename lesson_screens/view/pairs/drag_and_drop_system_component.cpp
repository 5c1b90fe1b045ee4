/*
 * Fills a board with labelled places and shuffled homes, then carries items between them as the
 * finger moves. SetContent wires the events of each item; a drag keeps its state in activeItem and
 * placeUnder, and both a drop and a tap end in ChangeItemPlace. That method settles who lies
 * where, starts the glide and raises the signals. During a drag the item's Place still names where
 * it came from, so a drop over nothing has somewhere to return to.
 */
#include "lesson_screens/view/pairs/drag_and_drop_system_component.h"
#include <numeric>
#include "engine/scene/stage.h"
#include "lesson_screens/lesson_utilities.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

// The index of a pair becomes the id of both its place and its item, and equal ids are what makes
// a match. The pairs are taken by value because the coroutine reads them again after each wait.
Routine DragAndDropSystemComponent::SetContent(std::vector<DragAndDropPair> pairs, double holdTime) {
    std::vector<int> options(pairs.size());
    std::iota(options.begin(), options.end(), 0);
    for (int option : options) {
        tabGroupPlaces->Append().MakeTarget(option, pairs[option].label);
        co_await SpareTime();
    }
    // Only the homes are shuffled; the places keep the order of the pairs.
    for (int option : LessonUtilities::Shuffle(options)) {
        auto& home = tabGroupHomes->Append();
        auto& item = *items.emplace_back(ui::makeChild(home.Rect(), "DragAndDropItem").GetAwake<Item>());
        item.Show(option, pairs[option]);
        item.SetHoldTime(holdTime);
        home.SetOccupier(&item);
        BindTorvikEvent(item.OnDragBegin, [this, &item] { OnDragBeginItem(item); });
        BindTorvikEvent(item.OnDragging, [this, &item](QPointF finger) { OnDragItem(item, finger); });
        BindTorvikEvent(item.OnDragEnd, [this, &item] { OnDragEndItem(item); });
        BindTorvikEvent(item.OnTap, [this, &item] {
            if (item.Place->IsTargetPlace()) ClearPlace(*item.Place);
        });
        co_await SpareTime();
    }
}

void DragAndDropSystemComponent::OnDragBeginItem(Item& item) {
    if (activeItem) activeItem->LetGo(); // another finger has it
    activeItem = &item;
    // The size is read while the item still lies in its place, before the move to another parent.
    item.Rect().SetProperty("lockedSize", item.Rect().Size());
    item.Rect().SetProperty("label", "");
    item.Rect().MoveTo(*draggingItemsContainer);
    if (item.Place->IsTargetPlace()) tabGroupHomes->SpawnEmptyHome(); // ready to take it back
}

void DragAndDropSystemComponent::OnDragItem(Item& item, QPointF finger) {
    item.Follow(finger);
    auto* place = tabGroupPlaces->At(finger);
    if (!place) place = tabGroupHomes->At(finger);
    // An occupied place is refused, so items are not swapped. The item's own place still counts as
    // occupied during the drag and has to be let through by name.
    SetPlaceUnder(place && (!place->Occupier() || place == item.Place) ? place : nullptr);
}

void DragAndDropSystemComponent::SetPlaceUnder(Place* place) {
    // The old mood is cleared first, so a finger that stays over one place leaves it at "act".
    if (auto* left = std::exchange(placeUnder, place)) left->SetMood("");
    if (place) place->SetMood("act");
}

void DragAndDropSystemComponent::OnDragEndItem(Item& item) {
    // The target is read before SetPlaceUnder(nullptr) forgets it.
    auto& to = placeUnder ? *placeUnder : *item.Place;
    SetPlaceUnder(nullptr);
    activeItem = nullptr;
    ChangeItemPlace(item, to);
}

// Whether the item was placed is asked first, since SetOccupier changes its Place. The old place
// is emptied before the new one is filled; in the other order, an item dropped back where it came
// from would leave that place empty. A move from one target to another raises neither signal, as
// the number of filled places stays the same.
void DragAndDropSystemComponent::ChangeItemPlace(Item& item, Place& to) {
    const bool wasPlaced = item.Place->IsTargetPlace();
    item.Place->SetOccupier(nullptr);
    to.SetOccupier(&item);
    GlideToPlace(item);
    if (to.IsTargetPlace()) tabGroupHomes->RemoveEmptyHome();
    if (wasPlaced != to.IsTargetPlace()) wasPlaced ? onItemReturned() : onItemPlaced();
    tabGroupPlaces->LeaveFullPage();
}

// It comes from the hand or from another place, in front of everything. Where it goes may move meanwhile.
void DragAndDropSystemComponent::GlideToPlace(Item& item) {
    auto& rect = item.Rect();
    auto& container = rect.Parent() == &*draggingItemsContainer ? *draggingItemsContainer : *glidingItemsContainer;
    // An earlier glide is stopped before the starting point is measured, or both would move the
    // item.
    Stage::Now().tweens.Kill(rect);
    const auto from = rect.CanvasRect();
    const auto show = [&container, &item, &rect, from](double share) {
        const auto to = item.Place->Rect().CanvasRect();
        // Halfway from a width of 100 to one of 200, the share is 0.5 and the width 150.
        rect.SetProperty("lockedSize", from.size() + (to.size() - from.size()) * share);
        rect.SetOffset(container.FromCanvas(from.topLeft() + (to.topLeft() - from.topLeft()) * share));
    };
    rect.MoveTo(container);
    rect.SetProperty("label", item.Place->Rect().Property("label"));
    // Puts the item back where it was seen, now that its parent has changed.
    show(0);
    Tween::Run(rect, glideSeconds, show).OnComplete([&item, &rect] {
        rect.SetOffset({});
        rect.MoveTo(item.Place->Rect());
    });
}

void DragAndDropSystemComponent::ClearPlace(Place& place) {
    if (place.Occupier()) ChangeItemPlace(*place.Occupier(), tabGroupHomes->SpawnEmptyHome());
}

void DragAndDropSystemComponent::LetGo() {
    SetPlaceUnder(nullptr);
    for (auto* item : items) item->LetGo();
}

// True lets the items be touched, the reverse of what the name suggests; the screen's BlockInput
// inverts its flag for this.
void DragAndDropSystemComponent::SetBlockInput(bool receivesTouches) {
    for (auto* item : items) item->SetBlockRaycasts(receivesTouches);
}
}
