/*
 * Builds the compass as a node with an arrow below it, turns the node towards a target and fades
 * the arrow. The arrow's own rotation stays fixed, so turning the parent is enough to aim it.
 */
#include "palace/visit/view/hud/compass_component.h"
#include "engine/space/cards.h"

namespace palace {

std::shared_ptr<CompassComponent> CompassComponent::New(SpaceNode& parent) {
    auto& node = SpaceNode::New(&parent, "Compass");
    auto compass = node.Add<CompassComponent>();
    auto& arrow = *(compass->arrow = &SpaceNode::New(&node, "Arrow"));
    arrow.localRotation = Quaternion::FromEuler({-90, 0, 0}); // face up, so that its tip points forward
    arrow.look = Cards::Arrow(0.06);
    arrow.look.turnsToCamera = false;
    arrow.look.inFront = true;
    // The alpha of 0 keeps the arrow invisible until Activate fades it in.
    arrow.look.tint = {1, 0.69, 0.13, 0};
    return compass;
}

void CompassComponent::UpdateDirection(Vector3 target) {
    if (HasNode()) Node().TurnTo(target);
}

void CompassComponent::Activate(bool state) {
    if (!HasNode()) return;
    fade.Kill();
    // The tween reads the present alpha, so a change of state during a fade goes on from there.
    fade = Tween::To(
        *arrow, 0.4, [this] { return arrow->look.tint.a; }, [this](double alpha) { arrow->look.tint.a = alpha; }, state ? 1. : 0.);
}

void CompassComponent::Dispose() {
    fade.Kill();
    if (HasNode()) Node().Destroy();
}
}
