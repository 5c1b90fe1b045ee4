#pragma once
#include "framework/core/mediation.h"
#include "records/config/config_quiz.h"

namespace onboarding {

// What the quiz knows of a kind of step.
struct QuizStepKind {
    records::QuizStepType type;
    const char* asset; // its template
    QStringList (*imagesOf)(const records::QuizStepData& step);
    void (*bind)(IMediationBinder& binder); // its view to its mediator

    static const std::vector<QuizStepKind>& All();
    static const QuizStepKind& Of(records::QuizStepType type); // throws std::out_of_range
};
}
