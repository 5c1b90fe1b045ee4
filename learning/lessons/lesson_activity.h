#pragma once

namespace learning {

enum class LessonUnavailableReason { None = 0, PreviousIsNotComplete = 2, ModuleIsBlocked = 3 };

// Whether it is a lesson's turn, and if not, why.
struct LessonActivity {
    LessonUnavailableReason reason = LessonUnavailableReason::None;

    explicit operator bool() const { return reason == LessonUnavailableReason::None; }
};
}
