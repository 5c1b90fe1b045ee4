#pragma once
#include "learning/lessons/lesson_start_context.h"

namespace lesson_screens {

struct ModuleCompleteScreenData {
    int moduleId = 0;
    learning::LessonStartContext context{}; // of the lesson that finished it
};
}
