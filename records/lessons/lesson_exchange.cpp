/*
 * Binds what app and server exchange during a lesson; a reply without its attempt, or a start
 * reply without its step, is refused.
 */
#include "records/lessons/lesson_exchange.h"

namespace records {
void LessonStartDto::Members(Fields& f) { f("lessonId", lessonId); }

void LessonStartResult::Members(Fields& f) {
    f("attempt", attempt, Field::Required);
    f("step", step, Field::Required);
}

void LessonStepAnswerDto::Members(Fields& f) {
    f("lessonId", lessonId);
    f("stepId", stepId);
    f("answer", data);
}

void LessonStepAnswerResult::Members(Fields& f) { f("attempt", attempt, Field::Required); }
}
