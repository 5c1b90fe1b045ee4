/*
 * Binds the validation interface to its implementation in the injection binder.
 */
#include "services/validation/validation_module.h"
#include "services/validation/internal/validation_controller.h"

namespace services {

void ValidationModule::PostConstruct() { InjectionBinder->Bind<IValidationController, ValidationController>(); }
}
