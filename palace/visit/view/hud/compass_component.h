#pragma once
#include "engine/space/space_node.h"
#include "palace_engine/compass_behaviour.h"

namespace palace {

// An arrow that lies before the player's eye and points the way.
class CompassComponent final : public SpaceBehaviour, public palace_engine::ICompassBehaviour {
public:
    static std::shared_ptr<CompassComponent> New(SpaceNode& parent);

private:
    void UpdateDirection(Vector3 target) override;
    void Activate(bool state) override;
    void Dispose() override;

    SpaceNode* arrow = nullptr;
    Tween fade;
};
}
