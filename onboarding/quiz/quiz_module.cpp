#include "onboarding/quiz/quiz_module.h"
#include "onboarding/quiz/internal/quiz_controller.h"
#include "onboarding/quiz/view/quiz_input_step.h"
#include "onboarding/quiz/view/quiz_loader_step.h"
#include "onboarding/quiz/view/quiz_screen.h"
#include "onboarding/quiz/view/quiz_select_steps.h"
#include "onboarding/quiz/view/quiz_telling_steps.h"

namespace onboarding {

void QuizModule::PostConstruct() {
    InjectionBinder->Bind<IQuizController, QuizController>().ConstructOnStart(); // to hear of every lesson

    MediationBinder->Bind<QuizScreenView>().To<QuizScreenMediator>();
    MediationBinder->Bind<QuizContentContentView>().To<QuizContentContentMediator>();
    MediationBinder->Bind<QuizSingleSelectContentView>().To<QuizSingleSelectContentMediator>();
    MediationBinder->Bind<QuizMultiSelectContentView>().To<QuizMultiSelectContentMediator>();
    MediationBinder->Bind<QuizScaleSelectContentView>().To<QuizScaleSelectContentMediator>();
    MediationBinder->Bind<QuizThemeSelectContentView>().To<QuizThemeSelectContentMediator>();
    MediationBinder->Bind<QuizInputContentView>().To<QuizInputContentMediator>();
    MediationBinder->Bind<QuizVideoContentView>().To<QuizVideoContentMediator>();
    MediationBinder->Bind<QuizVideoPellamContentView>().To<QuizVideoPellamContentMediator>();
    MediationBinder->Bind<QuizSummaryContentView>().To<QuizSummaryContentMediator>();
    MediationBinder->Bind<QuizLoaderContentView>().To<QuizLoaderContentMediator>();

    MediationBinder->Bind<QuizOptionComponent>();
    MediationBinder->Bind<QuizSummaryComponent>();
    MediationBinder->Bind<QuizSummarySubComponent>();
    MediationBinder->Bind<TabsReviewsBlock>();
    MediationBinder->Bind<TextReviewComponent>();
}
}
