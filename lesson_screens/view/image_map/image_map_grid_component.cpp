/*
 * Lets objects on a grid be picked by touch and keeps a state for each, from which the outlines
 * are rebuilt after a change. A tap gives a cell, the cell gives the objects that cover it, and
 * one of these becomes the selection and is announced through onSelected. The selection is a
 * pointer into options, so the list must not be changed without resetting it.
 */
#include "lesson_screens/view/image_map/image_map_grid_component.h"

namespace lesson_screens {

void ImageMapGridComponent::PostConstruct() {
    BindTorvikEvent(Item().OnPointerClick, [this](const TouchArea::Touch& touch) { OnCellClick(Item().CellAt(touch.position)); });
}

void ImageMapGridComponent::SetContent(int gridSize, std::vector<Option> objects) {
    // The inner division is one of whole numbers: a grid of 8 gives 8 / 3 = 2 and so 7 - 0.3125 =
    // 6.6875.
    Item().SetGrid(gridSize, gridSize == 3 ? 7 : 7 - 0.15625 * (gridSize / 3));
    std::ranges::stable_sort(objects, std::greater(), [](const Option& object) { return object.Cells.size(); });
    options.clear();
    for (auto& object : objects) options.push_back({std::move(object)});
    // Until this call selected may still point at an entry of the old list.
    Clear();
}

// The smallest object under the finger, and with each further tap the next larger one.
void ImageMapGridComponent::OnCellClick(QPoint cell) {
    std::vector<Entry*> candidates;
    for (auto& entry : options)
        if (entry.state != ImageMapItemState::Wrong && std::ranges::count(entry.option.Cells, cell)) candidates.push_back(&entry);
    if (candidates.empty()) return;
    std::ranges::stable_sort(candidates, {}, [](const Entry* entry) { return entry->option.Cells.size(); });
    auto next = std::ranges::find(candidates, selected);
    // Steps from the current selection to the next larger candidate and wraps round at the end.
    // With objects of 2, 6 and 20 cells under the finger, the taps choose 2, 6, 20 and then 2
    // again. A selection that lies elsewhere is not found, which starts again at the smallest.
    if (next == candidates.end() || ++next == candidates.end()) next = candidates.begin();
    if (selected) selected->state = ImageMapItemState::None;
    selected = *next;
    selected->state = ImageMapItemState::Selected;
    SetOptionsDefaultState();
    onSelected();
}

void ImageMapGridComponent::StateCheck(bool isCorrect) {
    // The exchange also deselects, so Selected() returns null until the next tap.
    if (selected) std::exchange(selected, nullptr)->state = isCorrect ? ImageMapItemState::Correct : ImageMapItemState::Wrong;
    SetOptionsDefaultState();
}

void ImageMapGridComponent::HighlightAnswer(const std::vector<QPoint>& cells) {
    const auto isAmong = [&](QPoint cell) { return std::ranges::count(cells, cell) > 0; };
    // Takes the first object whose cells all lie within the given ones. As the largest come first,
    // a small object inside the answer does not win over the whole one.
    const auto right = std::ranges::find_if(options, [&](const Entry& entry) { return std::ranges::all_of(entry.option.Cells, isAmong); });
    if (right != options.end()) right->state = ImageMapItemState::Correct;
    SetOptionsDefaultState();
}

void ImageMapGridComponent::Clear() {
    selected = nullptr;
    for (auto& entry : options) entry.state = ImageMapItemState::None;
    SetOptionsDefaultState();
}

void ImageMapGridComponent::SetOptionsDefaultState() {
    std::vector<CellGrid::Outline> outlines;
    for (const auto state : {ImageMapItemState::Wrong, ImageMapItemState::Selected, ImageMapItemState::Correct})
        for (const auto& entry : options)
            if (entry.state == state) outlines.push_back({entry.option.Cells, records::nameOf(state)});
    Item().SetOutlines(std::move(outlines));
}
}
