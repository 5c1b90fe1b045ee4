/*
 * Records what was running as plain ids and numbers, with the step type NONE where no step is
 * given.
 */
#include "records/lessons/lesson_interruption_info.h"

namespace records {
void LessonInterruptionInfo::Members(Fields& f) {
    // Always writes a key even when its value is 0. The step type goes out as its number, 14 for
    // VIDEO.
    f("moduleID", ModuleID, Field::Always);
    f("lessonID", LessonID, Field::Always);
    f("stepType", StepType, Field::Always);
    f("stepsCount", StepsCount, Field::Always);
}

LessonInterruptionInfo LessonInterruptionInfo::FromLesson(const Lesson& lesson, const LessonStep& step, int stepsCount) {
    return {lesson.ModuleId, lesson.Id, step.StepType, stepsCount};
}

LessonInterruptionInfo LessonInterruptionInfo::FromLesson(const Lesson& lesson, int stepsCount) {
    return {lesson.ModuleId, lesson.Id, LessonStepType::NONE, stepsCount};
}
}
