#pragma once
#include "lesson_screens/view/pairs/paged_places.h"

namespace lesson_screens {

// Items wait in their homes, shuffled, and are carried to labelled places. A tap sends a placed one home.
class DragAndDropSystemComponent final : public TorvikViewDispatcher {
public:
    using Item = DragAndDropItemComponent;
    using Place = DragAndDropPlaceComponent;
    Signal<> onItemPlaced, onItemReturned;

    Routine SetContent(std::vector<DragAndDropPair> pairs, double holdTime);
    const std::vector<Place*>& Places() const { return tabGroupPlaces->All(); }
    void ClearPlace(Place& place);
    void LetGo(); // what is in the hand goes back to where it came from
    void SetBlockInput(bool receivesTouches);

private:
    void OnDragBeginItem(Item& item);
    void OnDragItem(Item& item, QPointF finger);
    void OnDragEndItem(Item& item);
    void SetPlaceUnder(Place* place);
    void ChangeItemPlace(Item& item, Place& to);
    void GlideToPlace(Item& item);

    Widget<PagedPlaces> tabGroupPlaces{this, "places"};
    Widget<PagedPlaces> tabGroupHomes{this, "homes"};
    Widget<Panel> draggingItemsContainer{this, "hand"}, glidingItemsContainer{this, "air"};
    std::vector<Item*> items;
    Item* activeItem = nullptr;
    Place* placeUnder = nullptr; // only one that would take the item
};
}
