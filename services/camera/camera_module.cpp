#include "app/camera/camera_module.h"
#include "app/camera/internal/camera_controller.h"

namespace app {

void CameraModule::PostConstruct() { InjectionBinder->Bind<ICameraController, CameraController>().ConstructOnStart(); }
}
