#pragma once
#include "records/lessons/curriculum.h"
#include "records/lessons/lesson_step.h"

namespace records {
// What was running when a lesson was left unfinished. Kept on the device.
struct LessonInterruptionInfo {
    int ModuleID = 0;
    int LessonID = 0;
    LessonStepType StepType{};
    int StepsCount = 0;

    static LessonInterruptionInfo FromLesson(const Lesson& lesson, const LessonStep& step, int stepsCount);
    static LessonInterruptionInfo FromLesson(const Lesson& lesson, int stepsCount);
    bool operator==(const LessonInterruptionInfo&) const = default;

    void Members(Fields& f);
};
}
