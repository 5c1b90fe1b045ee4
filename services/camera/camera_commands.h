/*
 * Switches the scene's default camera off or on through the camera controller. Both commands end
 * without effect when no camera is set or it is gone.
 */
#pragma once
#include "framework/commands/command.h"
#include "services/camera/camera_controller.h"

namespace services {

class DisableDefaultCameraCommand final : public Command<> {
    Inject<ICameraController> CameraController{this};
    void Execute() override { CameraController->SetDefaultCameraActive(false); }
};

class EnableDefaultCameraCommand final : public Command<> {
    Inject<ICameraController> CameraController{this};
    void Execute() override { CameraController->SetDefaultCameraActive(true); }
};
}
