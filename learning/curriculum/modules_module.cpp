/*
 * Binds IModulesController to ModulesController, so that classes injecting the interface get this
 * implementation.
 */
#include "learning/curriculum/modules_module.h"
#include "learning/curriculum/internal/modules_controller.h"

namespace learning {

void ModulesModule::PostConstruct() { InjectionBinder->Bind<IModulesController, ModulesController>(); }
}
