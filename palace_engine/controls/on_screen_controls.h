#pragma once
#include <array>
#include "engine/space/space_pointer.h"
#include "ui/widgets/widget_view.h"

namespace palace_engine {

enum class Control { Move, Look };

// What the controls on the screen ask of the player: x to the right, y forward or up, 1 at a stick's rim.
class OnScreenControls {
public:
    static QPointF& Value(Control control) {
        static std::array<QPointF, 2> values;
        return values[std::size_t(control)];
    }
    // A turn that is made once, in the seconds that it would take at a stick's rim. The player takes it.
    static inline QPointF swiped;

    // Whether a finger could use one of that kind now. While all are hidden or covered, the keys rest, and so does a thumb that has
    // stayed on a stick.
    static bool IsWithinReach(Control control);
    static QPointF Held(Control control) { return Value(control).isNull() || !IsWithinReach(control) ? QPointF() : Value(control); }

protected:
    OnScreenControls() { all.push_back(this); }
    ~OnScreenControls() { std::erase(all, this); }
    virtual const Panel* SurfaceFor(Control control) const = 0; // null for one of another kind

private:
    static inline std::vector<const OnScreenControls*> all;
};

// A control whose template says `controlPath` ("move" or "look") and `magnitudeMultiplier`. It passes the touches that
// it covers on to the things in the palace.
template <class Root> class OnScreenControl : public ui::WidgetView<Root>, private OnScreenControls {
public:
    void SetXInversion(bool on) { invertX = on; }
    void SetYInversion(bool on) { invertY = on; }

protected:
    virtual const Panel& Surface() const { return this->Item(); } // where a finger goes

    // From the canvas's directions, where y runs down.
    QPointF Output(QPointF value) const {
        return QPointF(invertX ? -value.x() : value.x(), invertY ? value.y() : -value.y()) * this->Number("magnitudeMultiplier");
    }

    void Send(QPointF value) {
        Value(Kind()) = Output(value);
        sends = !value.isNull();
    }

    void TurnBy(QPointF move) { swiped += Output(move); }

    void Forward(Signal<TouchArea::Touch>& signal, PointerEventType type) {
        this->BindTorvikEvent(signal, [this, type](const TouchArea::Touch& touch) {
            raycastForwarder.Send({type, lastTouch = touch.canvas});
        });
    }

    void Forward(Signal<>& signal, PointerEventType type) {
        this->BindTorvikEvent(signal, [this, type] { raycastForwarder.Send({type, lastTouch}); });
    }

    void OnViewDisable() override {
        this->UnbindAllTorvikEvents();
        if (sends) Send({});
    }

private:
    Control Kind() const { return this->Item().Property("controlPath") == "look" ? Control::Look : Control::Move; }
    const Panel* SurfaceFor(Control control) const final { return this->HasNode() && Kind() == control ? &Surface() : nullptr; }

    SpacePointer raycastForwarder;
    QPointF lastTouch;
    bool invertX = false, invertY = false, sends = false;
};
}
