/*
 * Binds the settings controller and instantiates the whole list of settings.
 */
#include "services/settings/settings_module.h"
#include "services/settings/internal/settings_controller.h"
#include "services/settings/settings.h"

namespace services {

// Without this, a setting that no source names would be missing from the table.
template struct AllSettings<>;

void SettingsModule::PostConstruct() { InjectionBinder->Bind<ISettingsController, SettingsController>(); }
}
