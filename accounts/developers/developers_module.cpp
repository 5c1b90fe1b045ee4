#include "accounts/developers/developers_module.h"
#include "accounts/developers/internal/developers_controller.h"

namespace accounts {

void DevelopersModule::PostConstruct() { InjectionBinder->Bind<IDevelopersController, DevelopersController>().ConstructOnStart(); }
}
