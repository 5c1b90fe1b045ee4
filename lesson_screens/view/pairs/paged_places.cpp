/*
 * Spreads one flat list of places over the pages of a pager. The vector alone decides the order;
 * page and slot follow from dividing an index by the capacity. Adding or removing a place
 * therefore changes the vector first and then lets Arrange put each panel where its index says. A
 * page is added when all are full, and the last is dropped once nothing is left on it.
 */
#include "lesson_screens/view/pairs/paged_places.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

// With a capacity of 6 and 8 places, tab 1 gives first = 6 and a length of 2. Before there is a
// tab, ActiveTab() is negative and is taken as 0; the outer minimum keeps the start within the
// vector.
std::span<PagedPlaces::Place* const> PagedPlaces::ActivePage() const {
    const auto first = std::min(places.size(), std::max(ActiveTab(), 0) * GetCapacity());
    return std::span(places).subspan(first, std::min(GetCapacity(), places.size() - first));
}

PagedPlaces::Place& PagedPlaces::Insert(std::size_t index) {
    // Also true with no places and no tabs, which is how the first page comes about.
    if (places.size() == Tabs().size() * GetCapacity()) {
        auto& page = ui::makeChild(Item(), "FlexibleGridLayout");
        page.SetProperty("rows", Number("rows"));
        page.SetProperty("columns", Number("columns"));
        page.SetProperty("page", int(Tabs().size()));
        AddTab(page);
        if (ActiveTab() < 0) SwitchTabImmediately(0);
    }
    // Made on the last page whatever the index; Arrange then moves it to its own.
    auto& place = *ui::makeChild(*Tabs().back(), "DragAndDropPlace").GetAwake<Place>();
    places.insert(places.begin() + std::ptrdiff_t(index), &place);
    Arrange();
    return place;
}

PagedPlaces::Place& PagedPlaces::SpawnEmptyHome() {
    Place* home = nullptr;
    // With a capacity of 6, tab 0 and 8 places, the home goes in at index 5 and the one there
    // moves to the next page; with 4 places it is appended at index 4. Rects() is read before the
    // insertion, so the new home is not among the panels handed to glide.
    glide(Rects(), [&] { home = &Insert(std::min(places.size(), (ActiveTab() + 1) * GetCapacity() - 1)); });
    return *home;
}

void PagedPlaces::RemoveEmptyHome() {
    const auto page = ActivePage();
    const auto empty = std::ranges::find(page, nullptr, &Place::Occupier);
    if (empty == page.end()) return;
    const auto at = std::ranges::find(places, *empty);
    (*at)->Destroy();
    // Erased before Rects() is called, so that the destroyed place is not handed to glide.
    places.erase(at);
    glide(Rects(), [this] { Arrange(); });
    // Going from 7 places to 6 on two pages of 6 leaves the second page empty, and it goes. The
    // first page stays even without places.
    if (!places.empty() && places.size() == (Tabs().size() - 1) * GetCapacity()) DestroyLastTab();
}

void PagedPlaces::Arrange() {
    for (std::size_t index = 0; index < places.size(); ++index) {
        auto& rect = places[index]->Rect();
        rect.MoveTo(*Tabs()[index / GetCapacity()], int(index % GetCapacity()));
        rect.SetProperty("slot", int(index % GetCapacity()));
    }
    for (std::size_t page = 0; page < Tabs().size(); ++page)
        Tabs()[page]->SetProperty("count", int(std::min(GetCapacity(), places.size() - page * GetCapacity())));
}

std::vector<Panel*> PagedPlaces::Rects() const {
    std::vector<Panel*> rects;
    for (auto* place : places) rects.push_back(&place->Rect());
    return rects;
}

PagedPlaces::Place* PagedPlaces::At(QPointF canvas) const {
    for (auto* place : ActivePage())
        if (place->Rect().CanvasRect().contains(canvas)) return place;
    return nullptr;
}

// Stays while the page in sight has room, and also when no page has any.
void PagedPlaces::LeaveFullPage() {
    if (!std::ranges::all_of(ActivePage(), &Place::Occupier)) return;
    const auto empty = std::ranges::find(places, nullptr, &Place::Occupier);
    if (empty != places.end()) SwitchTab(int((empty - places.begin()) / GetCapacity()));
}
}
