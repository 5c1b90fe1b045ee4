#pragma once
#include "palace_engine/controls/on_screen_controls.h"

namespace palace_engine {

// An area in which a finger turns the view (SwipeZone.qml).
class SwipeZone final : public OnScreenControl<TouchArea> {
public:
    void SetRotationSpeed(double speed) { Item().SetProperty("magnitudeMultiplier", speed); }

private:
    void OnViewEnable() override;

    QPointF initialPosition;
};
}
