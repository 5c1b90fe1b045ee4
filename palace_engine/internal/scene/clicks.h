#pragma once
#include "engine/space/space_pointer.h"
#include "palace_engine/internal/scene/component.h"

namespace palace_engine {

// Whether a press on a thing counts: it is the first of its layer under the finger, within reach, and behind nothing solid and no
// marker.
struct RaycastUtil {
    static constexpr double MaxClickDistance = 20, OnClickCallDelay = 0.1;
    static bool CheckClickValidity(const PointerEvent& press, const Collider& target); // and the last valid one is not just over
    static bool CheckPhysicsHitValidity(const PointerEvent& event, const Collider& target);
};

// Makes clicks of short presses on the collider of its node. A drag is none.
class ClickableObjectComponent final : public SpaceBehaviour {
public:
    static constexpr double MaxClickTime = 0.8;
    Signal<> OnClick;

private:
    void OnAwake() override;
    void OnDisable() override { pressedAt.reset(); }
    void OnPointer(const PointerEvent& event);
    std::optional<double> pressedAt;
};
}
