/*
 * Remembers the scene's default camera without owning it, and switches it while it is alive.
 */
#pragma once
#include "engine/scene/scene_node.h"
#include "services/camera/camera_controller.h"

namespace services {

class CameraController final : public Object, public ICameraController {
    /* The lock ends with the call, so the returned pointer does not keep the camera alive. */
    SceneNode* DefaultCamera() const override { return defaultCamera.lock().get(); }
    void SetDefaultCamera(SceneNode* camera) override { defaultCamera = camera ? camera->Weak() : std::weak_ptr<SceneNode>(); }

    void SetDefaultCameraActive(bool active) override {
        /* Without a live camera the wish is lost: it is not applied to one that is set later. */
        if (auto* camera = DefaultCamera()) camera->SetActive(active);
    }

    std::weak_ptr<SceneNode> defaultCamera;
};
}
