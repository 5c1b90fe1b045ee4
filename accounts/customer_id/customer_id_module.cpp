#include "accounts/customer_id/customer_id_module.h"
#include "accounts/customer_id/internal/customer_id_controller.h"

namespace accounts {

void CustomerIdModule::PostConstruct() { InjectionBinder->Bind<ICustomerIdController, CustomerIdController>(); }
}
