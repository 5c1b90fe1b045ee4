#pragma once
#include "engine_layer/view.h"
#include "services/camera/camera_controller.h"

namespace palace {

// The ground behind all screens. It is off while a palace's player has a camera.
class DefaultCameraView final : public TorvikView {
public:
    void ShowStill(const Image& picture) { still->SetImage(picture); }

private:
    void PostConstruct() override { CameraController->SetDefaultCamera(&Node()); }

    Inject<services::ICameraController> CameraController{this};
    Widget<Picture> still{this, "still"};
};
}
