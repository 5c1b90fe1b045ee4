/*
 * Gives enabled components their call in each frame and tells where the camera is, with nullopt if
 * there is no space or camera. The binding made in OnEnable is kept in frames, which OnDisable
 * clears.
 */
#include "palace_engine/internal/scene/component.h"
#include "engine/scene/stage.h"
#include "engine/space/space_camera.h"

namespace palace_engine {

void UpdatedComponent::OnEnable() {
    frames.Add(Stage::Now().OnUpdate, {this, [this](double seconds) {
                                           if (HasNode() && Node().IsActive())
                                               Update(seconds); // an earlier one of this frame may have switched it off
                                       }});
}

std::optional<Vector3> cameraPosition() {
    const auto* camera = Space::Now() ? Space::Now()->Camera() : nullptr;
    return camera ? std::optional(camera->Node().Position()) : std::nullopt;
}
}
