/*
 * Registers the peg list's controller, screen and components.
 */
#include "profile/peg_list/peg_list_module.h"
#include "profile/peg_list/internal/peg_list_controller.h"
#include "profile/peg_list/view/peg_list_screen_mediator.h"

namespace profile {

void PegListModule::PostConstruct() {
    InjectionBinder->Bind<IPegListController, PegListController>();
    MediationBinder->Bind<PegListScreenView>().To<PegListScreenMediator>();
    // These two are bound without a mediator; they talk to their owners through their own signals
    // and events.
    MediationBinder->Bind<PegListInputSystemComponent>();
    MediationBinder->Bind<PegListItemComponent>();
}
}
