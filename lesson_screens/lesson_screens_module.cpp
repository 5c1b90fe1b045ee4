/*
 * Fills the mediation binder with the views of the lesson screens when the module is constructed.
 * It goes in three parts: the frame around a lesson, the steps themselves and the screens that
 * follow them. The steps are handed on to one function per family, which all write to the same
 * binder.
 */
#include "lesson_screens/lesson_screens_module.h"
#include "lesson_screens/internal/step_families.h"
#include "lesson_screens/view/components/lesson_popup_component.h"
#include "lesson_screens/view/components/popup_component.h"
#include "lesson_screens/view/components/stars_component.h"
#include "lesson_screens/view/header/lesson_header_landscape.h"
#include "lesson_screens/view/header/lesson_header_portrait.h"
#include "lesson_screens/view/menu/lessons_menu_screen_mediator.h"
#include "lesson_screens/view/results/lesson_complete_screen_mediator.h"
#include "lesson_screens/view/results/module_complete_screen_mediator.h"
#include "lesson_screens/view/resume/lesson_resume_popup.h"
#include "lesson_screens/view/tutorials/loci_palace_tutorial_popup.h"

namespace lesson_screens {

void LessonScreensModule::PostConstruct() {
    BindShell();
    BindSteps();
    BindResults();
}

// Headers, menu, the resume popup and the components that are not tied to one family of steps. The
// last four have no mediator.
void LessonScreensModule::BindShell() {
    MediationBinder->Bind<LessonHeaderPortraitScreenView>().To<LessonHeaderPortraitScreenMediator>();
    MediationBinder->Bind<LessonHeaderLandscapeScreenView>().To<LessonHeaderLandscapeScreenMediator>();
    MediationBinder->Bind<LessonsMenuScreenView>().To<LessonsMenuScreenMediator>();
    MediationBinder->Bind<LessonResumePopupView>().To<LessonResumePopupMediator>();
    MediationBinder->Bind<LessonPopupComponent>();
    MediationBinder->Bind<PopupComponent>();
    MediationBinder->Bind<ShiftComponent>();
    MediationBinder->Bind<StarsComponent>();
}

// A family that is not called here leaves its views unbound, even if its function exists.
void LessonScreensModule::BindSteps() {
    bindReadingAndChoices(*MediationBinder);
    bindFilmsAndWords(*MediationBinder);
    bindOrderingAndNumbers(*MediationBinder);
    bindCardsAndMaps(*MediationBinder);
    bindPalaceStep(*MediationBinder);
}

// The palace tutorial popup is bound here too, and not with the palace step.
void LessonScreensModule::BindResults() {
    MediationBinder->Bind<LessonCompleteScreenView>().To<LessonCompleteScreenMediator>();
    MediationBinder->Bind<LociPalaceTutorialPopupView>().To<LociPalaceTutorialPopupMediator>();
    MediationBinder->Bind<ModuleCompleteScreenView>().To<ModuleCompleteScreenMediator>();
    MediationBinder->Bind<ActivitySummary>();
}
}
