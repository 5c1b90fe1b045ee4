#include "services/settings/settings_module.h"
#include "services/settings/internal/settings_controller.h"

namespace services {

void SettingsModule::PostConstruct() { InjectionBinder->Bind<ISettingsController, SettingsController>(); }
}
