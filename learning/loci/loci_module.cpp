#include "learning/loci/loci_module.h"
#include "learning/loci/internal/loci_controller.h"
#include "learning/loci/view/loci_popup.h"

namespace learning {

void LociModule::PostConstruct() {
    InjectionBinder->Bind<ILociController, LociController>();
    MediationBinder->Bind<LociPopupView>().To<LociPopupMediator>();
}
}
