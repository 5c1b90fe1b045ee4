/*
 * Registers the rating feature with the framework: the classes behind its two interfaces, the
 * command that answers the reward event, and the mediators of its popups.
 */
#include "learning/rate_app/rate_app_module.h"
#include "learning/rate_app/internal/local_review_manager.h"
#include "learning/rate_app/internal/rate_app_controller_android.h"
#include "learning/rate_app/rate_app_commands.h"
#include "learning/rate_app/view/rate_app_popups.h"

namespace learning {

void RateAppModule::PostConstruct() {
    InjectionBinder->Bind<IReviewManager, LocalReviewManager>();
    InjectionBinder->Bind<IRateAppController, RateAppControllerAndroid>();
    CommandBinder->Bind(RateAppEvent::Rewarded).To<RateAppRewardPlayerNotifyCommand>();

    // Bound without a mediator: the popup view that holds this group fills it and passes its event
    // on.
    MediationBinder->Bind<RateAppGroup>();
    MediationBinder->Bind<RateAppPopupView>().To<RateAppPopupMediator>();
    MediationBinder->Bind<RateAppSuccessPopupView>().To<ui::PopupMediator<RateAppSuccessPopupView>>();
    MediationBinder->Bind<ReviewPanelView>().To<ReviewPanelMediator>();
}
}
