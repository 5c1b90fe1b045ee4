/*
 * Finds the rows near the frame of a scroll view and gives each a cell. ReloadData and AddRows
 * work out where rows start; a scroll or a resize then searches those starts for the range to
 * show. Recycle moves cells outside that range from shown to spare, which is sorted by template,
 * and TakeCell draws on spare before it makes a new one. Since shown is sorted by row, the cells
 * to remove are at its two ends.
 */
#include "ui/widgets/recycling_list.h"
#include <algorithm>
#include "ui/reuse_children.h"

namespace ui {

void RecyclingList::PostConstruct() {
    BindTorvikEvent(Item().OnScroll, [this](double) { ShowRowsInSight(); });
    BindTorvikEvent(Item().OnBeginDrag, [this] { jump.Kill(); });
    BindTorvikEvent(Item().OnResize, [this] {
        for (auto [index, cell] : shown) Place(*cell, index);
        ShowRowsInSight();
    });
}

void RecyclingList::ReloadData(std::vector<Row> newRows, Fill newFill, double scrollPosition) {
    jump.Kill();
    // An empty range, so no cell is kept. The old rows must still be there, since Recycle reads
    // their template names.
    Recycle(0, -1);
    rows.clear(); // nothing is filled on the way to the new position
    starts.clear();
    double spacing = Number("spacing");
    double next = Number("before");
    for (auto& row : newRows) {
        starts.push_back(next);
        next += row.size + spacing;
    }
    // The last row is followed by one spacing too many: with 10 before, rows of 40 and 60 and a
    // spacing of 5, next is 120 but the row ends at 115.
    Item().SetProperty("length", next - spacing + Number("after"));
    Item().SetScrollPosition(scrollPosition);
    rows = std::move(newRows);
    fill = std::move(newFill);
    ShowRowsInSight();
}

void RecyclingList::AddRows(std::size_t count, const Row& row) {
    const double spacing = Number("spacing");
    double next = rows.empty() ? Number("before") : starts.back() + rows.back().size + spacing;
    for (; count > 0; --count, next += row.size + spacing) {
        starts.push_back(next);
        rows.push_back(row);
    }
    Item().SetProperty("length", next - spacing + Number("after"));
    ShowRowsInSight();
}

void RecyclingList::RefreshActiveCells() {
    // Goes through a copy, as fill may call back and change which cells are shown.
    for (auto [index, cell] : std::map(shown)) fill(*cell, index);
}

Panel* RecyclingList::CellAt(int index) const { return shown.contains(index) ? shown.at(index) : nullptr; }

int RecyclingList::StartDataIndex() const { return IndexAt(Item().ScrollPosition()); }

// One unit less, so that a row starting just where the frame ends does not count.
int RecyclingList::EndDataIndex() const { return IndexAt(Item().ScrollPosition() + FrameLength() - 1); }

Tween RecyclingList::JumpToDataIndex(int index, double seconds, double alignment) {
    // In a frame of 100, a row of 20 that starts at 300 gets 300 - 80 * 0.5 = 260 for the middle.
    double target = starts.at(index) - (FrameLength() - rows[index].size) * alignment;
    jump.Kill();
    return jump = Item().ScrollTo(std::clamp(target, 0., Item().Extent()), seconds);
}

double RecyclingList::FrameLength() const { return Item().IsHorizontal() ? Item().Size().width() : Item().Size().height(); }

int RecyclingList::IndexAt(double position) const {
    if (rows.empty()) return -1;
    return std::max(0, int(std::ranges::upper_bound(starts, position) - starts.begin()) - 1);
}

void RecyclingList::ShowRowsInSight() {
    if (rows.empty()) return;
    double lookAhead = Number("lookAhead");
    int first = IndexAt(Item().ScrollPosition() - lookAhead);
    int last = IndexAt(Item().ScrollPosition() + FrameLength() + lookAhead);
    Recycle(first, last);
    // The size is asked again for each row, because fill or OnCellCreated may have reloaded the
    // list with fewer.
    for (int index = first; index <= last && index < std::ssize(rows); ++index) {
        if (shown.contains(index)) continue;
        auto& cell = TakeCell(rows[index].templateName);
        shown[index] = &cell;
        Place(cell, index);
        fill(cell, index);
    }
}

// One at a time, since a cell that is switched off may end an edit and so call back.
void RecyclingList::Recycle(int keptFirst, int keptLast) {
    while (!shown.empty()) {
        auto outer = shown.begin()->first < keptFirst ? shown.begin() : std::prev(shown.end());
        auto [index, cell] = *outer;
        if (index >= keptFirst && index <= keptLast) return;
        shown.erase(outer);
        spare.emplace(rows[index].templateName, cell);
        cell->SetActive(false);
    }
}

Panel& RecyclingList::TakeCell(const QString& templateName) {
    if (auto found = spare.extract(templateName)) {
        found.mapped()->SetActive(true);
        return *found.mapped();
    }
    auto& cell = makeChild(Item(), templateName);
    OnCellCreated(&cell);
    return cell;
}

void RecyclingList::Place(Panel& cell, int index) {
    QPointF position(0, starts[index]);
    QSizeF size(Number("across"), rows[index].size);
    cell.SetPosition(Item().IsHorizontal() ? position.transposed() : position);
    cell.SetSize(Item().IsHorizontal() ? size.transposed() : size);
}
}
