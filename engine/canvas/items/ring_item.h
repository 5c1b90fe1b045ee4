#pragma once
#include <QPainter>
#include <QQuickPaintedItem>
#include "engine/device/device.h"

// An arc with round ends, clockwise from the top: the one shape that rectangles cannot make.
class RingItem : public QQuickPaintedItem {
    Q_OBJECT
    QML_NAMED_ELEMENT(Ring)
    Q_PROPERTY(double share MEMBER share NOTIFY changed)
    Q_PROPERTY(double thickness MEMBER thickness NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER color NOTIFY changed)
public:
    explicit RingItem(QQuickItem* parent = nullptr) : QQuickPaintedItem(parent) {
        setAntialiasing(true);
        connect(this, &RingItem::changed, this, &QQuickItem::update);
    }

    void paint(QPainter* painter) override {
        if (share <= 0) return;
        constexpr int turn = 360 * 16;
        double inset = thickness / 2 + 1;
        painter->setPen(QPen(color, thickness, Qt::SolidLine, Qt::RoundCap));
        painter->drawArc(boundingRect().adjusted(inset, inset, -inset, -inset), turn / 4, -int(share * turn));
    }

Q_SIGNALS:
    void changed();

private:
    // Painted in canvas units, it would have many times the pixels that the window shows.
    void geometryChange(const QRectF& now, const QRectF& before) override {
        QQuickPaintedItem::geometryChange(now, before);
        setTextureSize((now.size() * std::min(1., 1.5 * Device::Now().Profile().CanvasScale())).toSize());
    }

    double share = 1, thickness = 30;
    QColor color;
};
