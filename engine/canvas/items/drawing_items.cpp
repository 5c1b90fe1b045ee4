/*
 * Paints maps of shapes and grids of cells into images that are shown as textures, so that a drag
 * or a zoom seldom needs new painting. For a map, DrawAfresh leads through polish to updatePolish,
 * which has the part in sight painted in the background; Show then takes the result, and
 * SheetMoved places it or asks for the next. The flags isWanted and isUnderWay keep it to one
 * background painting at a time, and changedMeanwhile gathers what changes during it. Smaller
 * changes are repainted in place by updatePaintNode. A grid renews its whole picture instead.
 */
#include "engine/canvas/items/drawing_items.h"
#include <QLineF>
#include <QPainter>
#include <QQuickWindow>
#include <QRegion>
#include <QSGImageNode>
#include "engine/scene/background.h"

PaintedPicture::PaintedPicture(QQuickItem* owner, std::function<void(QPainter&)> painter) : QQuickItem(owner), draw(std::move(painter)) {
    setFlag(ItemHasContents);
    // ShapeMapItem positions the picture by this corner and then scales it, so scaling must leave
    // the corner in place.
    setTransformOrigin(TopLeft);
}

QSize PaintedPicture::PixelsFor(QSizeF size) const {
    constexpr double oversampling = 1.5; // it never lies exactly on the window's pixels
    // The length in the window of one unit of the parent. At 0.5 the factor is 0.75, and 400 by
    // 200 units get 300 by 150 pixels; the factor never exceeds 1.
    const double shownAt = QLineF(parentItem()->mapToScene({0, 0}), parentItem()->mapToScene({1, 0})).length();
    return (size * std::min(1., shownAt * oversampling)).toSize();
}

void PaintedPicture::Renew(QSizeF size) {
    Show(size, QImage(PixelsFor(size), QImage::Format_ARGB32_Premultiplied));
    // Has to follow Show, which forgets what was unpainted. The new image holds arbitrary pixels
    // until updatePaintNode clears and paints them.
    Repaint(boundingRect());
}

void PaintedPicture::Show(QSizeF size, const QImage& painted) {
    setSize(size);
    picture = painted;
    unpainted = {};
    update();
}

void PaintedPicture::Repaint(QRectF part) {
    unpainted |= part;
    update();
}

static QSGNode* nodeOfPicture(QQuickWindow& window, const QImage& picture, const QRectF& rect) {
    auto* node = window.createImageNode();
    // The texture goes with its node, so deleting the last node frees both.
    node->setOwnsTexture(true);
    node->setTexture(window.createTextureFromImage(picture));
    node->setFiltering(QSGTexture::Linear);
    node->setSourceRect(picture.rect());
    node->setRect(rect);
    return node;
}

// Qt Quick holds the main thread while this runs, so the painter may read its owner's data.
QSGNode* PaintedPicture::updatePaintNode(QSGNode* last, UpdatePaintNodeData*) {
    delete last; // it shares the picture, which would be copied before the first stroke
    if (picture.isNull()) return nullptr;
    // A part that is not empty also means that width and height, the divisors below, are above
    // zero.
    if (const QRectF part = std::exchange(unpainted, {}) & boundingRect(); !part.isEmpty()) {
        const auto toPixels = QTransform::fromScale(picture.width() / width(), picture.height() / height());
        const QRect pixels = toPixels.mapRect(part).toAlignedRect(); // one that is cleared in part would stay darker
        QPainter painter(&picture);
        painter.setClipRect(pixels);
        // Wiped first, since half transparent edges painted over themselves would grow denser each
        // time.
        painter.setCompositionMode(QPainter::CompositionMode_Clear);
        painter.fillRect(pixels, Qt::transparent);
        painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setTransform(toPixels);
        draw(painter);
    }
    return nodeOfPicture(*window(), picture, boundingRect());
}

namespace {
using Shapes = std::vector<ShapeMap::Shape>;

// One path for each shape, in the same order, so that an index serves both. By the path's odd-even
// filling, a ring inside another becomes a hole.
std::vector<QPainterPath> pathsOf(const Shapes& shapes) {
    std::vector<QPainterPath> paths;
    for (const auto& shape : shapes) {
        auto& path = paths.emplace_back();
        for (const auto& ring : shape.rings) {
            path.addPolygon(ring);
            path.closeSubpath();
        }
    }
    return paths;
}

// In the sheet's units.
void paintShapes(QPainter& painter, QRectF part, const Shapes& shapes, const std::vector<QPainterPath>& paths, const QVariantMap& colors) {
    const auto colorOf = [&](const QString& look) { return colors.value(look).value<QColor>(); };
    painter.fillRect(part, colorOf("ground"));
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    std::vector<const QPainterPath*> painted;
    for (std::size_t i = 0; i < shapes.size(); ++i) {
        if (!paths[i].controlPointRect().intersects(part)) continue;
        const auto& shape = shapes[i];
        QColor color = colorOf(shape.look);
        // With a cover of 1 the colour would hide the picture, so that is not painted at all.
        if (shape.picture && shape.cover < 1 && !shape.rings.empty()) {
            // The ring with the most points sets where the picture is stretched to. Other rings of
            // the shape get the same brush, which repeats beyond that box.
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
    // The shifts add up: the lines lie at -0.3 and at -0.3 + 0.6 = 0.3 pixels. They come after all
    // fillings, so that no neighbour covers them.
    for (const double shift : {-0.3, 0.6}) {
        painter.translate(shift * pixel, shift * pixel);
        for (const auto* path : painted) painter.strokePath(*path, QPen(colorOf("border"), 0));
    }
}

QImage paintPart(QRectF part, QSize pixels, const Shapes& shapes, const QVariantMap& colors) {
    QImage picture(pixels, QImage::Format_RGB32);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(pixels.width() / part.width(), pixels.height() / part.height());
    // Applied to points before the scaling above. For a part that starts at 100 and is 50 wide, on
    // 200 pixels, 110 lands at (110 - 100) * 4 = 40.
    painter.translate(-part.topLeft());
    paintShapes(painter, part, shapes, pathsOf(shapes), colors); // Qt notes things in a path that it paints: no two threads may share one
    return picture;
}
}

ShapeMapItem::ShapeMapItem(QQuickItem* parent) :
    TouchItemOf(parent), drawing(new PaintedPicture(this, [this](QPainter& painter) {
        painter.scale(drawing->width() / drawn.width(), drawing->height() / drawn.height());
        painter.translate(-drawn.topLeft());
        // The clip set by updatePaintNode, here in the sheet's units, so that only shapes touching
        // it are painted.
        paintShapes(painter, painter.clipBoundingRect(), shapes, paths, colors);
    })) {
    keepsDrag = true;
    setClip(true);
    connect(this, &ShapeMapItem::colorsChanged, this, [this] { Repaint(QRectF({}, SheetSize())); });
}

void ShapeMapItem::ShapesChanged() {
    paths = pathsOf(shapes);
    DrawAfresh();
}

// The outline must be that of the last ShapesChanged, as its path is not built anew here.
void ShapeMapItem::ShapeChanged(int shape) { Repaint(paths[shape].controlPointRect()); }

void ShapeMapItem::Repaint(QRectF ofSheet) {
    // The painting under way uses an older copy of the shapes, so its result needs this part
    // repainted too.
    if (isUnderWay) changedMeanwhile |= ofSheet;
    // Also true while nothing is drawn, which keeps a width of zero out of the division.
    if (!ofSheet.intersects(drawn)) return;
    const double scale = drawing->width() / drawn.width();
    // Borders reach beyond the shape's box, so the part is widened.
    drawing->Repaint(QRectF((ofSheet.topLeft() - drawn.topLeft()) * scale, ofSheet.size() * scale).adjusted(-9, -9, 9, 9));
}

QRectF ShapeMapItem::InSight(double margin) const {
    // With a width of 400 and a margin of 0.3, this spans -120 to 520 on the item, cut off at the
    // sheet's edges.
    const QPointF corner(width(), height());
    return QRectF(ToSheet(-margin * corner), ToSheet((1 + margin) * corner)) & QRectF({}, SheetSize());
}

void ShapeMapItem::DrawAfresh() {
    isWanted = true;
    // Waits for the next frame, so several requests before it make one painting.
    polish();
}

void ShapeMapItem::updatePolish() {
    const Part part = PartToDraw();
    // A request that cannot be met yet stays wanted. If a painting is under way, its end polishes
    // again.
    if (!isWanted || isUnderWay || shapes.empty() || part.pixels.isEmpty()) return;
    isWanted = false;
    isUnderWay = true;
    // When the result arrives, isUnderWay must fall before Repaint, which would otherwise note the
    // same part again. Show comes before Repaint too, since it sets drawn and drops earlier marks.
    Background::Run(PaintingOf(part), {life.get(), [this, part](const QImage& painted) {
                                           isUnderWay = false;
                                           Show(part, painted);
                                           Repaint(std::exchange(changedMeanwhile, {}));
                                           if (isWanted) polish();
                                       }});
}

// With a margin, so that a drag or a step of zoom seldom reaches the edge of what is drawn.
ShapeMapItem::Part ShapeMapItem::PartToDraw() const {
    const QRectF onSheet = InSight(0.3);
    const QSizeF size = onSheet.size() * Zoom();
    return {onSheet, size, drawing->PixelsFor(size)};
}

std::function<QImage()> ShapeMapItem::PaintingOf(const Part& part) const {
    // Copies the shapes and colours, so that the task reads nothing of this item while the main
    // thread changes it.
    return [part, shapes = shapes, colors = colors] { return paintPart(part.onSheet, part.pixels, shapes, colors); };
}

void ShapeMapItem::Show(const Part& part, const QImage& painted) {
    drawn = part.onSheet;
    drawing->Show(part.size, painted);
    // The sheet may have moved during the painting, so the picture is placed by the present
    // position and zoom.
    SheetMoved();
}

void ShapeMapItem::SheetMoved() {
    Changed();
    if (drawn.isEmpty() || InSight().isEmpty()) return;
    if (!IsDrawn(InSight())) { // it moves faster than it is painted
        const Part part = PartToDraw();
        // Painted at once, on the calling thread. Show comes back to SheetMoved, which now finds
        // everything in sight drawn, thanks to the margin.
        return Show(part, PaintingOf(part)());
    }
    // Pictures are made with a margin of 0.3 and renewed once less than half of it is left.
    if (!IsDrawn(InSight(0.15))) DrawAfresh();
    drawing->setPosition(FromSheet(drawn.topLeft()));
    // A part 200 wide at zoom 3 takes 600; a picture made for zoom 2 is 400 wide and is scaled by
    // 1.5.
    drawing->setScale(drawn.width() * Zoom() / drawing->width());
}

CellGridItem::CellGridItem(QQuickItem* parent) : TouchItemOf(parent) {
    auto* drawing = new PaintedPicture(this, [this](QPainter& painter) { Paint(painter); });
    const auto renew = [this, drawing] { drawing->Renew(size()); };
    connect(this, &CellGridItem::colorsChanged, drawing, renew);
    connect(this, &SceneItem::changed, drawing, renew);
    connect(this, &QQuickItem::widthChanged, drawing, renew);
    connect(this, &QQuickItem::heightChanged, drawing, renew);
}

// Cells have stairs for slopes. A line from edge to edge past each corner makes them slopes again. A box has none.
static QPainterPath withoutStairs(const QPainterPath& cells) {
    QPainterPath path;
    for (const QPolygonF& outline : cells.toSubpathPolygons()) {
        QPolygonF smooth;
        for (int i = 0; i + 1 < outline.size(); ++i) {
            const QLineF edge(outline[i], outline[i + 1]);
            // An edge of four cells is cut at 0.25, one cell from each corner, and an edge of one
            // cell shrinks to its middle.
            const double cut = std::min(0.5, 1 / edge.length());
            smooth << edge.pointAt(cut) << edge.pointAt(1 - cut);
        }
        // Four corners and the first one repeated.
        const bool isBox = outline.size() == 5;
        path.addPolygon(isBox ? outline : smooth);
        path.closeSubpath();
    }
    return path;
}

void CellGridItem::Paint(QPainter& painter) const {
    for (const Outline& outline : outlines) {
        QRegion cells;
        // Rows (x) and columns (y) count from 1: cell (1, 3) fills the square at x = 2, y = 0.
        for (const QPoint cell : outline.cells) cells += QRect(cell.y() - 1, cell.x() - 1, 1, 1);
        QPainterPath path;
        path.addRegion(cells);
        path = QTransform::fromScale(width() / gridSize, height() / gridSize).map(withoutStairs(path.simplified()));
        QColor color = colors.value(outline.look).value<QColor>();
        painter.setClipPath(path); // the line lies inside the cells
        // Twice the thickness, since the clip takes away the outer half.
        painter.strokePath(path, QPen(color, 2 * thickness, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        color.setAlphaF(0.2f);
        painter.fillPath(path, color);
    }
}
