#pragma once
#include "palace_engine/controls/on_screen_controls.h"

namespace palace_engine {

// An area in which a finger turns the view (SwipeZone.qml).
class SwipeZone final : public OnScreenControl<TouchArea> {
public:
    void SetRotationSpeed(double speed) { Item().SetProperty("magnitudeMultiplier", speed); }

private:
    void OnViewEnable() override {
        auto& area = Item();
        Forward(area.OnPointerDown, PointerEventType::Down);
        Forward(area.OnDrag, PointerEventType::Drag);
        Forward(area.OnPointerUp, PointerEventType::Up);
        Forward(area.OnPointerClick, PointerEventType::Click);
        Forward(area.OnPointerEnter, PointerEventType::Enter);
        Forward(area.OnPointerExit, PointerEventType::Exit);
        BindTorvikEvent(area.OnPointerDown, [this](const TouchArea::Touch& touch) { initialPosition = touch.position; });
        BindTorvikEvent(area.OnDrag, [this](const TouchArea::Touch& touch) {
            Flag("smartDeltaHandling") ? Send(touch.position - initialPosition) : TurnBy(touch.delta);
        });
        BindTorvikEvent(area.OnPointerUp, [this](const TouchArea::Touch&) { Send({}); });
    }

    QPointF initialPosition;
};
}
