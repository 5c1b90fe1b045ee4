#include "profile/profile_module.h"
#include "profile/view/profile_screen.h"

namespace profile {

void ProfileModule::PostConstruct() { MediationBinder->Bind<ProfileScreenView>().To<ProfileScreenMediator>(); }
}
