#pragma once
#include "palace_engine/controls/on_screen_controls.h"

namespace palace_engine {

// A stick to walk or to look with (Joystick.qml). A dynamic one comes to the finger anywhere in its zone.
class Joystick final : public OnScreenControl<Panel> {
public:
    // With `rememberPosition`, a dynamic one stays where a thumb has used it, also for later visits.
    void SetIsDynamic(bool dynamic, bool rememberPosition);

private:
    void OnViewEnable() override;
    const Panel& Surface() const override { return static_cast<const Panel&>(*Node().Find("stick")); }
    void OnZoneDown(const TouchArea::Touch& touch);
    void OnZoneDragged(const TouchArea::Touch&);
    void OnDrag(const TouchArea::Touch& touch);
    void OnUp(const TouchArea::Touch&) { Rest(); }
    void Rest();
    QString Key(char axis) const;

    Widget<TouchArea> zone{this, "zone"}, stick{this, "stick"};
    Widget<Panel> handle{this, "handle"};
    bool isDynamic = false, remembers = false;
};
}
