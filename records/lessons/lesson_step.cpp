/*
 * Binds a step to its keys, then settles what happens when its time runs out. The content stays
 * raw JSON in data, to be read later by the record for its type.
 */
#include "records/lessons/lesson_step.h"
#include "records/lessons/amounts.h"

namespace records {
void LessonStep::Members(Fields& f) {
    f("id", Id);
    f.ByName("stepType", StepType);
    f("stepStatus", stepStatus);
    f("title", title);
    f("timeLimit", TimeLimit);
    f("timeoutBehavior", timeoutBehavior);
    f("maxScore", maxScore);
    f("timeCreatedAt", timeCreatedAt);
    f("timeUpdatedAt", timeUpdatedAt);
    f("isTutorial", InLiteMode);
    f("skipCorrectStatement", SkipCorrectStatement);
    f("data", data);
}

void LessonStep::Complete() {
    demandAmount(maxScore, "maxScore");
    using enum LessonStepTimeoutBehavior;
    const QString name = timeoutBehavior.trimmed();
    // With a timeLimit of 1 and a blank name the result is DeductHeart, without a timer None. A
    // name that is given but unknown fails the reading instead of falling back.
    const LessonStepTimeoutBehavior unnamed = HasTimer() ? DeductHeart : None;
    TimeoutBehavior = name.isEmpty() ? unnamed : valueNamed<LessonStepTimeoutBehavior>(name, "timeoutBehavior");
}

void LessonStep::SetIndex(int index) {
    Index = index;
    Number = index + 1;
}

bool LessonStep::IsInfoStep() const {
    using enum LessonStepType;
    // A type added to the enumeration counts as a step with an answer until it is listed here.
    for (const LessonStepType info : {EXPANDABLE_LIST, FEEDBACK_INPUT, GALLERY, VIDEO, MESSAGE, RANDOM_WORDS_TEXT, SCORE, STREAK,
                                      COMPARE_TEST_RESULTS, WORDS_LIST, TIMER})
        if (StepType == info) return true;
    return false;
}
}
