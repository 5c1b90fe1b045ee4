/*
 * Collects a step's picture addresses through the kind that matches its type, and leaves out blank
 * ones.
 */
#include "onboarding/quiz/quiz_controller.h"
#include "onboarding/quiz/view/quiz_step_kinds.h"

namespace onboarding {

QStringList IQuizController::GetStepAssetsUrls(const records::QuizStepData& data) {
    QStringList urls = QuizStepKind::Of(data.StepType).imagesOf(data);
    urls.removeIf([](const QString& url) { return url.trimmed().isEmpty(); });
    return urls;
}
}
