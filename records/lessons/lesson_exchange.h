#pragma once
#include "records/lessons/lesson_attempt.h"
#include "records/lessons/lesson_step.h"

// What app and server send each other while a lesson runs.
namespace records {
// The body of "curriculum/lesson/start", "…/resume" and "…/get-next-step".
struct LessonStartDto {
    int lessonId = 0;

    void Members(Fields& f);
};

// The reply to each of the three.
struct LessonStartResult {
    LessonAttempt attempt;
    LessonStep step;

    void Members(Fields& f);
    void Complete() { step.SetIndex(attempt.StepIndex); }
};

using LessonStepNextResult = LessonStartResult;

// The body of "curriculum/lesson/answer".
struct LessonStepAnswerDto {
    int lessonId = 0;
    int stepId = 0;
    QJsonValue data; // its shape depends on the kind of step; false and 0 do not travel

    void Members(Fields& f);
};

struct LessonStepAnswerResult {
    LessonAttempt attempt;

    void Members(Fields& f);
};
}
