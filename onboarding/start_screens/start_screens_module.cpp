/*
 * Registers the views of the four start screens when the module is set up.
 */
#include "onboarding/start_screens/start_screens_module.h"
#include "onboarding/start_screens/view/force_update_screen.h"
#include "onboarding/start_screens/view/loading_screen_view.h"
#include "onboarding/start_screens/view/maintenance_mode_screen_view.h"
#include "onboarding/start_screens/view/splash_screen_view.h"

namespace onboarding {

void StartScreensModule::PostConstruct() {
    MediationBinder->Bind<SplashScreenView>();
    // The one view here with a mediator; it answers the view's OnUpdate event. The others are
    // bound alone.
    MediationBinder->Bind<ForceUpdateScreenView>().To<ForceUpdateScreenMediator>();
    MediationBinder->Bind<MaintenanceModeScreenView>();
    MediationBinder->Bind<LoadingScreenView>();
}
}
