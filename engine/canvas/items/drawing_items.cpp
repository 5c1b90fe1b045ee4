#include "engine/canvas/items/drawing_items.h"
#include <QLineF>
#include <QPainter>
#include <QRegion>

Drawing::Drawing(QQuickItem* owner, std::function<void(QPainter&)> painter) : QQuickPaintedItem(owner), draw(std::move(painter)) {
    setAntialiasing(true);
    setTransformOrigin(TopLeft);
}

void Drawing::Renew(QSizeF size) {
    constexpr double oversampling = 1.5; // it never lies exactly on the window's pixels
    const double shownAt = QLineF(parentItem()->mapToScene({0, 0}), parentItem()->mapToScene({1, 0})).length();
    setSize(size);
    setTextureSize((size * std::min(1., shownAt * oversampling)).toSize());
    Repaint();
}

ShapeMapItem::ShapeMapItem(QQuickItem* parent) : TouchItemOf(parent), drawing(new Drawing(this, [this](QPainter& p) { Paint(p); })) {
    keepsDrag = true;
    setClip(true);
    connect(this, &ShapeMapItem::colorsChanged, drawing, &Drawing::Repaint);
}

void ShapeMapItem::ShapesChanged() {
    paths.clear();
    for (const Shape& shape : shapes) {
        auto& path = paths.emplace_back();
        for (const auto& ring : shape.rings) {
            path.addPolygon(ring);
            path.closeSubpath();
        }
    }
    DrawAfresh();
}

void ShapeMapItem::ShapeChanged(int shape) {
    const QRectF bounds = paths[shape].controlPointRect().translated(-drawn.topLeft());
    const double scale = drawing->width() / drawn.width();
    if (paths[shape].controlPointRect().intersects(drawn))
        drawing->update(QRectF(bounds.topLeft() * scale, bounds.size() * scale).toAlignedRect().adjusted(-9, -9, 9, 9));
}

QRectF ShapeMapItem::InSight(double margin) const {
    const QPointF corner(width(), height());
    return QRectF(ToSheet(-margin * corner), ToSheet((1 + margin) * corner)) & QRectF({}, SheetSize());
}

// With a margin, so that a drag or a step of zoom seldom reaches the edge of what is drawn.
void ShapeMapItem::DrawAfresh() {
    drawn = InSight(0.3);
    drawing->Renew(drawn.size() * Zoom());
    SheetMoved();
}

void ShapeMapItem::SheetMoved() {
    if (InSight().isEmpty()) return;
    if (!drawn.adjusted(-1, -1, 1, 1).contains(InSight())) return DrawAfresh();
    drawing->setPosition(FromSheet(drawn.topLeft()));
    drawing->setScale(drawn.width() * Zoom() / drawing->width());
    Changed();
}

void ShapeMapItem::Paint(QPainter& painter) const {
    if (drawn.isEmpty()) return;
    const auto colorOf = [this](const QString& look) { return colors.value(look).value<QColor>(); };
    painter.fillRect(drawing->boundingRect(), colorOf("ground"));
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.scale(drawing->width() / drawn.width(), drawing->height() / drawn.height());
    painter.translate(-drawn.topLeft());
    const QRectF wanted = painter.hasClipping() ? painter.clipBoundingRect() : drawn;
    std::vector<const QPainterPath*> painted;
    for (std::size_t i = 0; i < shapes.size(); ++i) {
        if (!paths[i].controlPointRect().intersects(wanted)) continue;
        const Shape& shape = shapes[i];
        QColor color = colorOf(shape.look);
        if (shape.picture && shape.cover < 1 && !shape.rings.empty()) {
            const QRectF mainland = QPolygonF(std::ranges::max(shape.rings, {}, &QList<QPointF>::size)).boundingRect();
            const QSizeF pixels = shape.picture.Size();
            QBrush picture(shape.picture.Pixels());
            picture.setTransform(
                {mainland.width() / pixels.width(), 0, 0, mainland.height() / pixels.height(), mainland.x(), mainland.y()});
            painter.fillPath(paths[i], picture);
            color.setAlphaF(float(shape.cover));
        }
        painter.fillPath(paths[i], color);
        painted.push_back(&paths[i]);
    }
    // Two hairlines side by side: a wider pen costs ten times as much.
    const double pixel = 1 / painter.deviceTransform().m11();
    for (const double shift : {-0.3, 0.6}) {
        painter.translate(shift * pixel, shift * pixel);
        for (const auto* path : painted) painter.strokePath(*path, QPen(colorOf("border"), 0));
    }
}

CellGridItem::CellGridItem(QQuickItem* parent) : TouchItemOf(parent) {
    auto* drawing = new Drawing(this, [this](QPainter& painter) { Paint(painter); });
    const auto renew = [this, drawing] { drawing->Renew(size()); };
    connect(this, &CellGridItem::colorsChanged, drawing, renew);
    connect(this, &SceneItem::changed, drawing, renew);
    connect(this, &QQuickItem::widthChanged, drawing, renew);
    connect(this, &QQuickItem::heightChanged, drawing, renew);
}

// Cells have stairs for slopes. A line from edge to edge past each corner makes them slopes again.
static QPainterPath withoutStairs(const QPainterPath& cells) {
    QPainterPath path;
    for (const QPolygonF& outline : cells.toSubpathPolygons()) {
        QPolygonF smooth;
        for (int i = 0; i + 1 < outline.size(); ++i) {
            const QLineF edge(outline[i], outline[i + 1]);
            const double cut = std::min(0.5, 1 / edge.length());
            smooth << edge.pointAt(cut) << edge.pointAt(1 - cut);
        }
        path.addPolygon(smooth);
        path.closeSubpath();
    }
    return path;
}

void CellGridItem::Paint(QPainter& painter) const {
    for (const Outline& outline : outlines) {
        QRegion cells;
        for (const QPoint cell : outline.cells) cells += QRect(cell.y() - 1, cell.x() - 1, 1, 1);
        QPainterPath path;
        path.addRegion(cells);
        path = QTransform::fromScale(width() / gridSize, height() / gridSize).map(withoutStairs(path.simplified()));
        QColor color = colors.value(outline.look).value<QColor>();
        painter.setClipPath(path); // the line lies inside the cells
        painter.strokePath(path, QPen(color, 2 * thickness, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        color.setAlphaF(0.2f);
        painter.fillPath(path, color);
    }
}
