/*
 * Binds the camera controller and marks it for construction at the start.
 */
#include "services/camera/camera_module.h"
#include "services/camera/internal/camera_controller.h"

namespace services {

void CameraModule::PostConstruct() { InjectionBinder->Bind<ICameraController, CameraController>().ConstructOnStart(); }
}
