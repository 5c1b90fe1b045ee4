/*
 * Pairs the views of the developers' menu with the mediators that answer their events. The two
 * sides of a page meet through these bindings: a view declares events and setters, and its
 * mediator maps the events and fills the view when it is enabled. A new page needs its header and
 * its pair here.
 */
#include "profile/developers_menu/developers_menu_module.h"
#include "profile/developers_menu/view/consumables_page.h"
#include "profile/developers_menu/view/deep_links_page.h"
#include "profile/developers_menu/view/identifier_pages.h"
#include "profile/developers_menu/view/lessons_page.h"
#include "profile/developers_menu/view/log_pages.h"
#include "profile/developers_menu/view/main_page.h"
#include "profile/developers_menu/view/notifications_page.h"
#include "profile/developers_menu/view/palace_pages.h"
#include "profile/developers_menu/view/rate_app_page.h"
#include "profile/developers_menu/view/streaks_page.h"
#include "profile/developers_menu/view/vibrations_page.h"

namespace profile {

// The pairs are checked by type alone. A misspelt class does not compile, but a line left out
// does, so compare this list with the pages after adding one.
void DevelopersMenuModule::PostConstruct() {
    MediationBinder->Bind<DevelopersMenuScreenView>().To<DevelopersMenuScreenMediator>();
    MediationBinder->Bind<DevelopersMenuAnalyticsScreenView>().To<DevelopersMenuAnalyticsScreenMediator>();
    MediationBinder->Bind<DevelopersMenuConfigScreenView>().To<DevelopersMenuConfigScreenMediator>();
    MediationBinder->Bind<DevelopersMenuConsumablesScreenView>().To<DevelopersMenuConsumablesScreenMediator>();
    MediationBinder->Bind<DevelopersMenuDeepLinksScreenView>().To<DevelopersMenuDeepLinksScreenMediator>();
    MediationBinder->Bind<DevelopersMenuFirebaseScreenView>().To<DevelopersMenuFirebaseScreenMediator>();
    MediationBinder->Bind<DevelopersMenuLessonsScreenView>().To<DevelopersMenuLessonsScreenMediator>();
    MediationBinder->Bind<DevelopersMenuLogsHistoryScreenView>().To<DevelopersMenuLogsHistoryScreenMediator>();
    MediationBinder->Bind<DevelopersMenuLogTextScreenView>().To<DevelopersMenuLogTextScreenMediator>();
    MediationBinder->Bind<DevelopersMenuNotificationsScreenView>().To<DevelopersMenuNotificationsScreenMediator>();
    MediationBinder->Bind<DevelopersMenuPalacesScreenView>().To<DevelopersMenuPalacesScreenMediator>();
    MediationBinder->Bind<DevelopersMenuRateAppScreenView>().To<DevelopersMenuRateAppScreenMediator>();
    MediationBinder->Bind<DevelopersMenuStreaksScreenView>().To<DevelopersMenuStreaksScreenMediator>();
    MediationBinder->Bind<DevelopersMenuTransferScreenView>().To<DevelopersMenuTransferScreenMediator>();
    // This mediator has no "Screen" in its name, unlike the others, which matters when searching
    // or renaming by pattern.
    MediationBinder->Bind<DevelopersMenuVibrationsScreenView>().To<DevelopersMenuVibrationsMediator>();
    // Bound without To, so no mediator is named for it here.
    MediationBinder->Bind<StreakItemComponent>();
}
}
