/*
 * Binds the consent interface to its Android implementation, which ends up Authorized without a
 * prompt.
 */
#include "services/app_transparency/app_transparency_module.h"
#include "services/app_transparency/internal/app_transparency_controller.h"

namespace services {

void AppTransparencyModule::PostConstruct() { InjectionBinder->Bind<IAppTransparencyController, AppTransparencyControllerAndroid>(); }
}
