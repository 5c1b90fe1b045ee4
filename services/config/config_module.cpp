#include "app/config/config_module.h"
#include "app/config/internal/config_controller.h"

namespace app {

void ConfigModule::PostConstruct() { InjectionBinder->Bind<IConfigController, ConfigController>(); }
}
