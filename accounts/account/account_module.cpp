/*
 * Binds the account interface to its implementation once the module is constructed.
 */
#include "accounts/account/account_module.h"
#include "accounts/account/internal/account_controller.h"

namespace accounts {

void AccountModule::PostConstruct() { InjectionBinder->Bind<IAccountController, AccountController>(); }
}
