#pragma once
#include "engine/canvas/widgets.h"

// Widgets that draw many outlines as one item. An outline's `look` names one of the `colors` that the template gives.

// Shapes on a sheet that is larger than the widget. While the sheet moves, what was drawn last moves with it.
class ShapeMap : public TouchArea {
public:
    struct Shape {
        std::vector<QList<QPointF>> rings; // one inside another is a hole
        QString look;
        Image picture;    // fills the shape, under its colour
        double cover = 1; // how much of the picture the colour hides
    };
    void SetShapes(QSizeF sheetSize, std::vector<Shape> all);
    void SetLook(int shape, const QString& look);
    double Cover(int shape) const { return shapes.at(shape).cover; }
    void SetCover(int shape, double cover);
    int ShapeAt(QPointF onSheet) const; // -1: none

    QSizeF SheetSize() const { return sheet; }
    QPointF Centre() const { return centre; } // the point of the sheet that is in the middle
    double Zoom() const { return zoom; }
    void MoveSheet(QPointF toCentre, double toZoom); // no further than to its edges
    virtual void DrawAfresh() = 0;                   // when a move is over
    QPointF ToSheet(QPointF local) const { return centre + (local - Middle()) / zoom; }
    QPointF FromSheet(QPointF onSheet) const { return Middle() + (onSheet - centre) * zoom; }

protected:
    using TouchArea::TouchArea;
    virtual void ShapesChanged() = 0;
    virtual void ShapeChanged(int shape) = 0;
    virtual void SheetMoved() = 0;
    std::vector<Shape> shapes;

private:
    QPointF Middle() const { return {Size().width() / 2, Size().height() / 2}; }
    QSizeF sheet;
    QPointF centre;
    double zoom = 1;
};

// A square grid that shows nothing but outlines around groups of its cells. A cell is (row, column), counted from 1.
class CellGrid : public TouchArea {
public:
    struct Outline {
        std::vector<QPoint> cells;
        QString look;
    };
    void SetGrid(int cellsPerSide, double outlineThickness);
    void SetOutlines(std::vector<Outline> backToFront);
    QPoint CellAt(QPointF local) const;

protected:
    using TouchArea::TouchArea;
    int gridSize = 1;
    double thickness = 1;
    std::vector<Outline> outlines;
};
