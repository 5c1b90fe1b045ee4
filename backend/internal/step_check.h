#pragma once
#include "records/lessons/lesson_step.h"

namespace backend {

// Throws RecordException unless a screen can show the step and a learner can answer it right.
void CheckStep(const records::LessonStep& step);

// Throws RecordException at the place unless the condition holds.
void Demand(bool condition, const QString& place, const QString& fault);

}
