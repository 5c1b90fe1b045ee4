#pragma once
#include <QImage>
#include <QPainterPath>
#include "engine/canvas/drawings.h"
#include "engine/canvas/items/touch_item.h"

// What an item paints, kept as a picture that is as fine as the window shows it.
class PaintedPicture final : public QQuickItem {
public:
    PaintedPicture(QQuickItem* owner, std::function<void(QPainter&)> painter);
    void Renew(QSizeF size);   // all of it, with the next frame
    void Repaint(QRectF part); // the same for a part
    // A picture that was painted elsewhere.
    QSize PixelsFor(QSizeF size) const;
    void Show(QSizeF size, const QImage& painted);

private:
    QSGNode* updatePaintNode(QSGNode* last, UpdatePaintNodeData*) override;
    std::function<void(QPainter&)> draw;
    QImage picture;
    QRectF unpainted;
};

// All that is in sight is painted beside the main thread, what changes at once. Its `colors` also name "ground" and "border".
class ShapeMapItem : public TouchItemOf<ShapeMap> {
    Q_OBJECT
    QML_NAMED_ELEMENT(ShapeMap)
    Q_PROPERTY(QVariantMap colors MEMBER colors NOTIFY colorsChanged)
    Q_PROPERTY(double zoom READ Zoom NOTIFY changed)
public:
    explicit ShapeMapItem(QQuickItem* parent = nullptr);
    void DrawAfresh() override;

Q_SIGNALS:
    void colorsChanged();

private:
    struct Part {
        QRectF onSheet;
        QSizeF size; // on the canvas
        QSize pixels;
    };
    void ShapesChanged() override;
    void ShapeChanged(int shape) override;
    void SheetMoved() override;
    void updatePolish() override;
    QRectF InSight(double margin = 0) const;
    bool IsDrawn(QRectF ofSheet) const { return drawn.adjusted(-1, -1, 1, 1).contains(ofSheet); }
    Part PartToDraw() const;
    std::function<QImage()> PaintingOf(const Part& part) const;
    void Show(const Part& part, const QImage& painted);
    void Repaint(QRectF ofSheet);

    QVariantMap colors;
    std::vector<QPainterPath> paths;
    PaintedPicture* drawing;
    QRectF drawn; // of the sheet
    std::shared_ptr<Object> life = Make<Object>();
    bool isWanted = false, isUnderWay = false; // a new picture
    QRectF changedMeanwhile;                   // of the sheet
};

class CellGridItem : public TouchItemOf<CellGrid> {
    Q_OBJECT
    QML_NAMED_ELEMENT(CellGrid)
    Q_PROPERTY(QVariantMap colors MEMBER colors NOTIFY colorsChanged)
public:
    explicit CellGridItem(QQuickItem* parent = nullptr);

Q_SIGNALS:
    void colorsChanged();

private:
    void Paint(QPainter& painter) const;
    QVariantMap colors;
};
