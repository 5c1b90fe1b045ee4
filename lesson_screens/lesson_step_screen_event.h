#pragma once
#include "framework/core/event.h"

namespace lesson_screens {

struct LessonStepScreenEvent {
    // At each wrong judgement, also in a tutorial step; not again when the answer is sent a second time.
    inline static constexpr Event<> IncorrectAnswer{type<LessonStepScreenEvent>, "IncorrectAnswer"};
};
}
