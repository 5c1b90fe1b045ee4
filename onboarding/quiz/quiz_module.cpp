/*
 * Registers the quiz's controller, its screen with a mediator, and the views used inside the
 * steps.
 */
#include "onboarding/quiz/quiz_module.h"
#include "onboarding/quiz/internal/quiz_controller.h"
#include "onboarding/quiz/view/quiz_loader_step.h"
#include "onboarding/quiz/view/quiz_screen.h"
#include "onboarding/quiz/view/quiz_select_steps.h"
#include "onboarding/quiz/view/quiz_step_kinds.h"
#include "onboarding/quiz/view/quiz_telling_steps.h"

namespace onboarding {

void QuizModule::PostConstruct() {
    InjectionBinder->Bind<IQuizController, QuizController>().ConstructOnStart(); // to hear of every lesson

    MediationBinder->Bind<QuizScreenView>().To<QuizScreenMediator>();
    // Each kind brings its own binding, so one added to All() needs no line here.
    for (const auto& kind : QuizStepKind::All()) kind.bind(*MediationBinder);

    // These are bound without a mediator.
    MediationBinder->Bind<QuizOptionComponent>();
    MediationBinder->Bind<QuizSummaryComponent>();
    MediationBinder->Bind<QuizSummarySubComponent>();
    MediationBinder->Bind<TabsReviewsBlock>();
    MediationBinder->Bind<TextReviewComponent>();
}
}
