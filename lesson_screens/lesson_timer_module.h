#pragma once
#include "framework/module.h"

namespace lesson_screens {

// A timer step's countdown outlives the app. This ends it also when there is no screen to do so.
class LessonTimerModule final : public Module {
    void PostConstruct() override;
};
}
