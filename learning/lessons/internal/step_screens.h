#pragma once
#include "records/lessons/lesson_step.h"
#include "ui/screens/screens.h"

namespace learning {

// Throws std::out_of_range for a kind that no step screen shows.
const ui::Screen<>& GetStepScreen(records::LessonStepType lessonStepType);
}
