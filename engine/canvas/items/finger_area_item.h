#pragma once
#include "engine/canvas/items/touch_item.h"

// A touch area that follows a finger of its own, so that several can be held at once while a button takes a further one.
class FingerAreaItem : public TouchItemOf<TouchArea> {
    Q_OBJECT
    QML_NAMED_ELEMENT(FingerArea)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
public:
    explicit FingerAreaItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) { setAcceptTouchEvents(true); }

private:
    void touchEvent(QTouchEvent* e) override {
        if (e->type() == QEvent::TouchCancel) return Lose();
        for (const auto& point : e->points()) {
            if (point.state() == QEventPoint::Pressed && !IsPressed()) {
                finger = point.id();
                Press(point.position());
            } else if (point.id() == finger && point.state() == QEventPoint::Updated) {
                Drag(point.position(), IsHit(point.position()) ? this : nullptr);
            } else if (point.id() == finger && point.state() == QEventPoint::Released) {
                Lift(point.position());
            }
        }
    }
    void touchUngrabEvent() override { Lose(); }
    int finger = -1;
};
