/*
 * Starts the countdown at the step's limit, or at 0 without a timer, and never takes it below 0.
 */
#include "records/lessons/lesson_step_runtime.h"

namespace records {
LessonStepRuntime::LessonStepRuntime(const LessonStep& step) : Step(step), secondsLeft(step.HasTimer() ? step.TimeLimit : 0) {}

void LessonStepRuntime::DecrementSecondsLeft() {
    if (secondsLeft > 0) --secondsLeft;
}
}
