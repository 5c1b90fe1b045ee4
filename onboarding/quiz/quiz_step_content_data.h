#pragma once
#include <optional>
#include "onboarding/quiz/quiz_answers.h"
#include "records/config/config_quiz.h"
#include "services/storage/storage_request_result.h"

namespace onboarding {

enum class QuizStepTransition { None, Immediate, LeftToRight, RightToLeft }; // the last is forward
enum class QuizHeaderButtonType { None, Back };

// One showing of a step. It is bound while the step's view is made, whose mediator injects it.
struct QuizStepContentData {
    records::QuizStepData StepData;
    int StepIndex = 0;       // its place in the configuration, and the key of its answer
    int StepVisualIndex = 0; // the number that the user sees
    int StepsTotal = 0;
    services::StorageRequestResults<Image> SpritesRequestResults;
    QuizStepTransition StepTransition{};
    QuizHeaderButtonType HeaderButtonType{};
    std::optional<QuizAnswerData> AnswerData; // of this run
};
}
