#pragma once
#include "records/lessons/lesson_step.h"
#include "records/steps/atlas.h"

namespace backend {

// Throws RecordException unless a screen can show the step and a learner can answer it right.
void CheckStep(const records::LessonStep& step);

// Throws RecordException unless the step's map has every place that it asks for.
void CheckPlaces(const records::LessonStepDataGeography& data, const records::Atlas& atlas);

// Throws RecordException at the place unless the condition holds.
void Demand(bool condition, const QString& place, const QString& fault);

}
