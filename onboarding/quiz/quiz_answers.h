#pragma once
#include <QString>
#include <map>
#include <vector>
#include "engine/canvas/image.h"

namespace onboarding {

struct QuizAnswerDataOption {
    QString AnswerText; // empty for an option that is only its picture
    Image Emoji;
    int OrderIndex = 0; // its place in the step as shown
};

// What was typed into a step, or chosen in it.
struct QuizAnswerData {
    QString Input;
    std::vector<QuizAnswerDataOption> Options;
};

// The answers of a run, each under its step's place in the configuration.
class QuizAnswers {
public:
    const std::map<int, QuizAnswerData>& Data() const { return answers; }
    void SetAnswer(int key, const QuizAnswerData& data) { answers[key] = data; }
    void Clear() { answers.clear(); }

private:
    std::map<int, QuizAnswerData> answers;
};
}
