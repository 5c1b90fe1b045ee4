/*
 * Wires up the lessons list when the module is constructed. The launcher goes to the injection
 * binder under its own type, and each view is tied to the mediator that serves it, so a new kind
 * of card needs its pair added here.
 */
#include "learning/curriculum/lessons_list_module.h"
#include "learning/curriculum/internal/lesson_launcher.h"
#include "learning/curriculum/view/lesson_module_item_component.h"
#include "learning/curriculum/view/loci_progress_bar_component.h"
#include "learning/curriculum/view/micro_lessons_screen.h"
#include "learning/curriculum/view/module_regular.h"
#include "learning/curriculum/view/module_regular_lesson.h"
#include "learning/curriculum/view/module_single_lesson.h"
#include "learning/curriculum/view/module_test_card.h"

namespace learning {

void LessonsListModule::PostConstruct() {
    InjectionBinder->Bind<LessonLauncher>();

    MediationBinder->Bind<MicroLessonsScreenView>().To<MicroLessonsScreenMediator>();
    MediationBinder->Bind<ModuleRegularView>().To<ModuleRegularMediator>();
    MediationBinder->Bind<ModuleRegularLessonView>().To<ModuleRegularLessonMediator>();
    MediationBinder->Bind<ModuleSingleLessonView>().To<ModuleSingleLessonMediator>();
    MediationBinder->Bind<ModuleTestView>().To<ModuleTestMediator>();
    // Bound without a mediator, as its owner works it by direct calls such as Setup and Animate.
    MediationBinder->Bind<ModuleProgressComponent>();
    MediationBinder->Bind<LociProgressBarComponent>();
    MediationBinder->Bind<LessonModuleItemComponent>();
}
}
