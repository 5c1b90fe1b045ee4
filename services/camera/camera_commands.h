#pragma once
#include "app/camera/camera_controller.h"
#include "framework/commands/command.h"

namespace app {

class DisableDefaultCameraCommand final : public Command<> {
    Inject<ICameraController> CameraController{this};
    void Execute() override { CameraController->SetDefaultCameraActive(false); }
};

class EnableDefaultCameraCommand final : public Command<> {
    Inject<ICameraController> CameraController{this};
    void Execute() override { CameraController->SetDefaultCameraActive(true); }
};
}
