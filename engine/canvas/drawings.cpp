/*
 * Keeps the shapes, the sheet's position and the grid's outlines, and calls a hook after storing a
 * change, so that drawing sees the new state.
 */
#include "engine/canvas/drawings.h"
#include <QPolygonF>
#include <algorithm>

void ShapeMap::SetShapes(QSizeF sheetSize, std::vector<Shape> all) {
    sheet = sheetSize;
    shapes = std::move(all);
    ShapesChanged();
}

void ShapeMap::SetLook(int shape, const QString& look) {
    if (std::exchange(shapes.at(shape).look, look) != look) ShapeChanged(shape);
}

void ShapeMap::SetCover(int shape, double cover) {
    if (std::exchange(shapes.at(shape).cover, cover) != cover) ShapeChanged(shape);
}

// A point inside a hole is within two rings, an even count, and so misses; where shapes overlap,
// the first in the list wins.
int ShapeMap::ShapeAt(QPointF onSheet) const {
    const auto isAround = [&](const QList<QPointF>& ring) { return QPolygonF(ring).containsPoint(onSheet, Qt::OddEvenFill); };
    const auto hit = std::ranges::find_if(shapes, [&](const Shape& shape) { return std::ranges::count_if(shape.rings, isAround) % 2; });
    return hit == shapes.end() ? -1 : int(hit - shapes.begin());
}

// With a view 1000 wide at zoom 2, half is 250, so x on a sheet 800 wide stays within 250 to 550.
// A sheet no larger than the view is centred.
void ShapeMap::MoveSheet(QPointF toCentre, double toZoom) {
    const auto within = [](double at, double half, double side) { return 2 * half < side ? std::clamp(at, half, side - half) : side / 2; };
    const QPointF half = Middle() / toZoom;
    zoom = toZoom;
    centre = {within(toCentre.x(), half.x(), sheet.width()), within(toCentre.y(), half.y(), sheet.height())};
    SheetMoved();
}

void CellGrid::SetGrid(int cellsPerSide, double outlineThickness) {
    gridSize = std::max(1, cellsPerSide);
    thickness = outlineThickness;
    Changed();
}

void CellGrid::SetOutlines(std::vector<Outline> backToFront) {
    outlines = std::move(backToFront);
    Changed();
}

// The row, from y, goes first: in a 9-cell grid 900 wide and high, (250, 40) gives (1, 3).
QPoint CellGrid::CellAt(QPointF local) const {
    return {int(local.y() / Size().height() * gridSize) + 1, int(local.x() / Size().width() * gridSize) + 1};
}
