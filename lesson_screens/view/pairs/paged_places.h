#pragma once
#include <span>
#include "lesson_screens/view/pairs/drag_and_drop_elements.h"
#include "ui/widgets/pager_component.h"

namespace lesson_screens {

// A row of places that fills the pages of a pager, all but the last one to the full.
class PagedPlaces final : public ui::PagerComponent {
public:
    using Place = DragAndDropPlaceComponent;

    const std::vector<Place*>& All() const { return places; }
    Place& Append() { return Insert(places.size()); }
    Place& SpawnEmptyHome(); // as the last of the page in sight; the others move on
    void RemoveEmptyHome();  // the first on that page
    Place* At(QPointF canvas) const;
    void LeaveFullPage(); // for the first that has room

private:
    std::size_t GetCapacity() const { return std::size_t(Number("rows") * Number("columns")); }
    std::span<Place* const> ActivePage() const;
    Place& Insert(std::size_t index);
    void Arrange();
    std::vector<Panel*> Rects() const;
    std::vector<Place*> places;
};
}
