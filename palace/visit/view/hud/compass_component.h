#pragma once
#include "engine/space/cards.h"
#include "engine/space/space_node.h"
#include "palace_engine/compass_behaviour.h"

namespace palace {

// An arrow that lies before the player's eye and points the way.
class CompassComponent final : public SpaceBehaviour, public palace_engine::ICompassBehaviour {
public:
    static std::shared_ptr<CompassComponent> New(SpaceNode& parent) {
        auto& node = SpaceNode::New(&parent, "Compass");
        auto compass = node.Add<CompassComponent>();
        auto& arrow = *(compass->arrow = &SpaceNode::New(&node, "Arrow"));
        arrow.localRotation = Quaternion::FromEuler({-90, 0, 0}); // face up, so that its tip points forward
        arrow.look = Cards::Arrow(0.06);
        arrow.look.turnsToCamera = false;
        arrow.look.inFront = true;
        arrow.look.tint = {1, 0.69, 0.13, 0};
        return compass;
    }

private:
    void UpdateDirection(Vector3 target) override {
        if (HasNode()) Node().TurnTo(target);
    }

    void Activate(bool state) override {
        if (!HasNode()) return;
        fade.Kill();
        fade = Tween::To(
            *arrow, 0.4, [this] { return arrow->look.tint.a; }, [this](double alpha) { arrow->look.tint.a = alpha; }, state ? 1. : 0.);
    }

    void Dispose() override {
        fade.Kill();
        if (HasNode()) Node().Destroy();
    }

    SpaceNode* arrow = nullptr;
    Tween fade;
};
}
