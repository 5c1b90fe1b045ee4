#pragma once
#include <QPainterPath>
#include <QQuickPaintedItem>
#include "engine/canvas/drawings.h"
#include "engine/canvas/items/touch_item.h"

// What an item has painted, kept as a picture that is as fine as the window shows it.
class Drawing final : public QQuickPaintedItem {
public:
    Drawing(QQuickItem* owner, std::function<void(QPainter&)> painter);
    void Renew(QSizeF size);
    // Qt forgets a plain update() when that of a part follows it in the same frame.
    void Repaint() { update(boundingRect().toAlignedRect()); }

private:
    void paint(QPainter* painter) override { draw(*painter); }
    std::function<void(QPainter&)> draw;
};

// Its `colors` also name "ground" and "border".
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
    void ShapesChanged() override;
    void ShapeChanged(int shape) override;
    void SheetMoved() override;
    QRectF InSight(double margin = 0) const;
    void Paint(QPainter& painter) const;

    QVariantMap colors;
    std::vector<QPainterPath> paths;
    Drawing* drawing;
    QRectF drawn; // of the sheet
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
