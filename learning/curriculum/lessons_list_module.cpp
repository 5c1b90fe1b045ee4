#include "learning/curriculum/lessons_list_module.h"
#include "learning/curriculum/module_progress_component.h"
#include "learning/curriculum/view/loci_progress_bar_component.h"

namespace learning {

void LessonsListModule::PostConstruct() {
    MediationBinder->Bind<ModuleProgressComponent>();
    MediationBinder->Bind<LociProgressBarComponent>();
}
}
