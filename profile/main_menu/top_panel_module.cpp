/*
 * Ties the view of the counters to the mediator that fills it.
 */
#include "profile/main_menu/top_panel_module.h"
#include "profile/main_menu/view/top_panel_mediator.h"

namespace profile {

void TopPanelModule::PostConstruct() { MediationBinder->Bind<TopPanelView>().To<TopPanelMediator>(); }
}
