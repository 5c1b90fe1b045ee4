#include "app/validation/validation_module.h"
#include "app/validation/internal/validation_controller.h"

namespace app {

void ValidationModule::PostConstruct() { InjectionBinder->Bind<IValidationController, ValidationController>(); }
}
