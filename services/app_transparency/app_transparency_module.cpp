#include "ui/app_transparency/app_transparency_module.h"
#include "ui/app_transparency/internal/app_transparency_controller.h"

namespace ui {

void AppTransparencyModule::PostConstruct() { InjectionBinder->Bind<IAppTransparencyController, AppTransparencyControllerAndroid>(); }
}
