#include "accounts/user/user_module.h"
#include "accounts/attribution/apps_flyer_controller.h"
#include "accounts/user/internal/user_controller.h"

namespace accounts {

// The deletion reaches into the lessons too, so its chain stands in start/user_deletion_module.cpp.
void UserModule::PostConstruct() {
    InjectionBinder->Bind<IUserController, UserController>();
    if (!InjectionBinder->IsBound<IAppsFlyerController>()) InjectionBinder->Bind<IAppsFlyerController, NoAttribution>();
}
}
