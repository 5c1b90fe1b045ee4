#pragma once
#include "learning/lessons/lesson_start_context.h"
#include "ui/screens/screens.h"

namespace lesson_screens {

// The list that a result leads back to.
inline const ui::Screen<>& listScreenOf(learning::LessonStartContext context) {
    return context == learning::LessonStartContext::MemoryPalacesList ? ui::Screens::MemoryPalaces : ui::Screens::MicroLessons;
}
}
