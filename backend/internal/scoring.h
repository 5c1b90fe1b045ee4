#pragma once
#include "records/lessons/lesson_step.h"

namespace backend {

// How much of the step an answer gets right, from 0 to 1; none for a step that is not judged.
// An answer that is absent, or not of the shape that the step's screen sends, gets nothing right.
std::optional<double> ShareOf(const records::LessonStep& step, const QJsonValue& answer);

}
