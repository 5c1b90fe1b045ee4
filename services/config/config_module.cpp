/*
 * Binds the configuration interface to its controller.
 */
#include "services/config/config_module.h"
#include "services/config/internal/config_controller.h"

namespace services {

void ConfigModule::PostConstruct() { InjectionBinder->Bind<IConfigController, ConfigController>(); }
}
