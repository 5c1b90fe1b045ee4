/*
 * Makes loci and their popup available to the app.
 */
#include "learning/loci/loci_module.h"
#include "accounts/user_data/user_data_controller.h"
#include "learning/loci/internal/loci_controller.h"
#include "learning/loci/view/loci_popup.h"

namespace learning {

void LociModule::PostConstruct() {
    InjectionBinder->Bind<ILociController, LociController>();
    MediationBinder->Bind<LociPopupView>().To<LociPopupMediator>();
    // Overtaken data can bring another balance, so an open popup has to read it again.
    CommandBinder->Bind(accounts::UserDataEvent::Overtaken).OnComplete(LociEvent::Changed);
}
}
