/*
 * Passes touches in the zone on to the palace and turns drags into a value for the player.
 */
#include "palace_engine/controls/swipe_zone.h"

namespace palace_engine {

void SwipeZone::OnViewEnable() {
    auto& area = Item();
    Forward(area.OnPointerDown, PointerEventType::Down);
    Forward(area.OnDrag, PointerEventType::Drag);
    Forward(area.OnPointerUp, PointerEventType::Up);
    Forward(area.OnPointerClick, PointerEventType::Click);
    Forward(area.OnPointerEnter, PointerEventType::Enter);
    Forward(area.OnPointerExit, PointerEventType::Exit);
    BindTorvikEvent(area.OnPointerDown, [this](const TouchArea::Touch& touch) { initialPosition = touch.position; });
    BindTorvikEvent(area.OnDrag, [this](const TouchArea::Touch& touch) {
        // With the flag, the distance from the first touch is held like a stick's until the finger
        // lifts; without it, each move is added once by its own length.
        Flag("smartDeltaHandling") ? Send(touch.position - initialPosition) : TurnBy(touch.delta);
    });
    BindTorvikEvent(area.OnPointerUp, [this](const TouchArea::Touch&) { Send({}); });
}
}
