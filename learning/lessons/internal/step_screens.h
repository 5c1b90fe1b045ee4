#pragma once
#include "records/lessons/curriculum.h"
#include "records/lessons/lesson_step.h"
#include "ui/screens/screens.h"

namespace learning {

// Throws std::out_of_range for a kind that no step screen shows.
const ui::Screen<>& GetStepScreen(records::LessonStepType lessonStepType);
// Where the closing step leads to. Without a module it is that of a lesson.
const ui::ScreenBase& GetResultScreen(const records::ModuleInfo* module);
}
