#pragma once

namespace learning {

// Where a lesson was started from. It decides the screen after a quit, and whether a refusal is shown.
enum class LessonStartContext {
    None = 0,
    AppEntering = 1,
    MicroLessonsList = 2,
    LessonComplete = 3,
    ModuleComplete = 6,
    MemoryPalacesList = 7,
    GuidedTour = 8
};
}
