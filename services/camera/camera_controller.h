#pragma once

class SceneNode;

namespace services {

// The scene's own camera, which is off while a palace's player has one.
class ICameraController {
public:
    virtual ~ICameraController() = default;
    virtual SceneNode* DefaultCamera() const = 0; // null when none is set, or it is gone
    virtual void SetDefaultCamera(SceneNode* camera) = 0;
    virtual void SetDefaultCameraActive(bool active) = 0;
};
}
