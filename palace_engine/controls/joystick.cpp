/*
 * Turns the finger's distance from the stick's middle into a value for the player and moves the
 * handle with it. A dynamic stick first jumps under a finger that lands in its zone, then reads
 * the touch like a fixed one. Its place is saved only once a drag begins, and Rest brings it back
 * there when the finger lifts or the size changes.
 */
#include "palace_engine/controls/joystick.h"
#include "engine/files/preferences.h"
#include "engine/format.h"

namespace palace_engine {

static QPointF middleOf(const Panel& panel) { return {panel.Size().width() / 2, panel.Size().height() / 2}; }

void Joystick::SetIsDynamic(bool dynamic, bool rememberPosition) {
    isDynamic = dynamic;
    remembers = rememberPosition;
    zone->SetActive(isDynamic);
    Rest();
}

void Joystick::OnViewEnable() {
    BindTorvikEvent(zone->OnPointerDown, &Joystick::OnZoneDown);
    BindTorvikEvent(zone->OnBeginDrag, &Joystick::OnZoneDragged);
    BindTorvikEvent(stick->OnPointerDown, &Joystick::OnDrag);
    for (auto* area : {&*zone, &*stick}) {
        Forward(area->OnPointerDown, PointerEventType::Down);
        Forward(area->OnDrag, PointerEventType::Drag);
        Forward(area->OnPointerUp, PointerEventType::Up);
        BindTorvikEvent(area->OnDrag, &Joystick::OnDrag);
        BindTorvikEvent(area->OnPointerUp, &Joystick::OnUp);
    }
    BindTorvikEvent(Item().OnResize, &Joystick::Rest);
    SetIsDynamic(isDynamic, remembers);
}

QString Joystick::Key(char axis) const { return Format("aPos{0}_{1}", axis, Item().Property("joystickId").toString()); }

void Joystick::OnZoneDown(const TouchArea::Touch& touch) {
    // With the stick laid out at 20 and 100 wide, a finger at 200 gives 200 - 20 - 50 = 130, which
    // puts the middle under the finger.
    stick->SetOffset(Item().FromCanvas(touch.canvas) - stick->Position() - middleOf(*stick));
    OnDrag(touch);
}

// A mere tap was meant for what lies under it, which the stick would then cover.
void Joystick::OnZoneDragged(const TouchArea::Touch&) {
    if (!remembers) return;
    Preferences::SetFloat(Key('X'), stick->Offset().x());
    Preferences::SetFloat(Key('Y'), stick->Offset().y());
}

void Joystick::OnDrag(const TouchArea::Touch& touch) {
    const double range = Number("joystickRange");
    // With a range of 100 and an acceleration of 2, a finger 50 to the right sends 0.25 and moves
    // the handle by 50. At 200 the share stops at 1, so the handle stays at the rim.
    const auto way = (stick->FromCanvas(touch.canvas) - middleOf(*stick)) / range;
    const double length = std::hypot(way.x(), way.y()), share = std::min(length, 1.);
    const auto direction = length > 1e-5 ? way / length : QPointF();
    Send(direction * std::pow(share, Number("acceleration")));
    handle->SetOffset(direction * share * range);
}

void Joystick::Rest() {
    QPointF offset;
    if (isDynamic && remembers && Preferences::HasKey(Key('X')) && Preferences::HasKey(Key('Y'))) {
        // It may have been put in a corner, or on a larger screen, and is to be seen whole.
        const auto inZone = [](double start, double wanted, double length, double room) {
            // With start 20, length 100 and room 400, a wanted 350 would end at 470; the place is
            // held to 300 and 280 is returned. A room smaller than the stick gives place 0.
            return qBound(0., start + wanted, std::max(room - length, 0.)) - start;
        };
        const auto place = stick->Position();
        const auto size = stick->Size(), room = Item().Size();
        offset = {inZone(place.x(), Preferences::GetFloat(Key('X')), size.width(), room.width()),
                  inZone(place.y(), Preferences::GetFloat(Key('Y')), size.height(), room.height())};
    }
    stick->SetOffset(offset);
    handle->SetOffset({});
    Send({});
}
}
