/*
 * Registers the tour's controller, its screen with a mediator, and the step and bullet point
 * components without one.
 */
#include "onboarding/guided_tour/guided_tour_module.h"
#include "onboarding/guided_tour/internal/guided_tour_controller.h"
#include "onboarding/guided_tour/view/guided_tour_screen.h"

namespace onboarding {

void GuidedTourModule::PostConstruct() {
    InjectionBinder->Bind<IGuidedTourController, GuidedTourController>();
    MediationBinder->Bind<GuidedTourScreenView>().To<GuidedTourScreenMediator>();
    MediationBinder->Bind<GuidedTourStepComponent>();
    MediationBinder->Bind<BulletPointComponent>();
}
}
