/*
 * Binds the popup for resuming a lesson to its mediator.
 */
#include "lesson_screens/resume/lesson_resume_module.h"
#include "lesson_screens/resume/view/lesson_resume_popup.h"

namespace lesson_screens {

void LessonResumeModule::PostConstruct() { MediationBinder->Bind<LessonResumePopupView>().To<LessonResumePopupMediator>(); }
}
