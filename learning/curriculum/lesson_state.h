#pragma once
#include "framework/core/listeners.h"
#include "learning/lessons/lesson_activity.h"

namespace learning {

struct LessonData {
    bool isComplete = false; // ever
    float progress01 = 0;    // of the latest attempt
    bool isNearestAvailable = false;
    bool isActive = false;
    LessonUnavailableReason reason = LessonUnavailableReason::None;

    bool operator==(const LessonData&) const = default;
};

// What the list shows of a lesson.
struct LessonState : LessonData {
    explicit LessonState(int module) : moduleId(module) {}

    const int moduleId;
    mutable Signal<> OnUpdate;

    // Whether anything changed; only then are the listeners called.
    bool UpdateLessonData(const LessonData& data);
    void UpdateLessonDataWithoutNotify(const LessonData& data) { LessonData::operator=(data); }
};
}
