#include "accounts/support/support_module.h"
#include "accounts/support/internal/support_controller.h"

namespace accounts {

void SupportModule::PostConstruct() { InjectionBinder->Bind<ISupportController, SupportController>(); }
}
