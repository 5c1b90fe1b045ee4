#include "ui/settings/settings_module.h"
#include "ui/settings/internal/settings_controller.h"

namespace ui {

void SettingsModule::PostConstruct() { InjectionBinder->Bind<ISettingsController, SettingsController>(); }
}
