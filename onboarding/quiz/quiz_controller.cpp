#include "onboarding/quiz/quiz_controller.h"
#include <stdexcept>
#include "onboarding/quiz/view/quiz_input_step.h"
#include "onboarding/quiz/view/quiz_loader_step.h"
#include "onboarding/quiz/view/quiz_select_steps.h"
#include "onboarding/quiz/view/quiz_telling_steps.h"

namespace onboarding {

static QStringList quizImagesOf(const records::QuizStepData& step) {
    using enum records::QuizStepType;
    // clang-format off
    switch (step.StepType) {
        case Content:      return QuizContentContentMediator::GetImagesUrls(step);
        case SingleSelect: return QuizSingleSelectContentMediator::GetImagesUrls(step);
        case MultiSelect:  return QuizMultiSelectContentMediator::GetImagesUrls(step);
        case ScaleSelect:  return QuizScaleSelectContentMediator::GetImagesUrls(step);
        case InputStep:    return QuizInputContentMediator::GetImagesUrls(step);
        case Video:        return QuizVideoContentMediator::GetImagesUrls(step);
        case VideoPellam:  return QuizVideoPellamContentMediator::GetImagesUrls(step);
        case Summary:      return QuizSummaryContentMediator::GetImagesUrls(step);
        case Loader:       return QuizLoaderContentMediator::GetImagesUrls(step);
        case ThemeSelect:  return QuizThemeSelectContentMediator::GetImagesUrls(step);
        default:           throw std::out_of_range("StepType");
    }
    // clang-format on
}

QStringList IQuizController::GetStepAssetsUrls(const records::QuizStepData& data) {
    QStringList urls = quizImagesOf(data);
    urls.removeIf([](const QString& url) { return url.trimmed().isEmpty(); });
    return urls;
}
}
