#include "onboarding/quiz/quiz_module.h"
#include "onboarding/quiz/internal/quiz_controller.h"

namespace onboarding {

void QuizModule::PostConstruct() {
    InjectionBinder->Bind<IQuizController, QuizController>().ConstructOnStart(); // to hear of every lesson
}
}
