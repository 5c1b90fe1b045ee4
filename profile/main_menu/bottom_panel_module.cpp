/*
 * Ties the main menu's tab bar to its mediator, so that the view gets one wherever it is used.
 */
#include "profile/main_menu/bottom_panel_module.h"
#include "profile/main_menu/view/bottom_panel.h"

namespace profile {

void BottomPanelModule::PostConstruct() { MediationBinder->Bind<BottomPanelView>().To<BottomPanelMediator>(); }
}
