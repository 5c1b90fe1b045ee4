#pragma once
#include "framework/module.h"

namespace lesson_screens {

// Everything that is seen of a lesson: its steps, its menu and its results.
class LessonScreensModule final : public Module {
    void PostConstruct() override;
    void BindShell();
    void BindSteps();
    void BindResults();
};
}
