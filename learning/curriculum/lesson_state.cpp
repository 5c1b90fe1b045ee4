/*
 * Stores a lesson's new data and then calls its listeners; equal data does neither.
 */
#include "learning/curriculum/lesson_state.h"

namespace learning {

bool LessonState::UpdateLessonData(const LessonData& data) {
    if (data == *this) return false;
    UpdateLessonDataWithoutNotify(data);
    OnUpdate();
    return true;
}
}
