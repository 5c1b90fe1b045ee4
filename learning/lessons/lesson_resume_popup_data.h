/*
 * Takes an interrupted lesson and its start context to the popup that offers to resume it, and
 * brings the choice back through OnResult.
 */
#pragma once
#include <optional>
#include "framework/core/callback.h"
#include "learning/lessons/lesson_start_context.h"
#include "records/lessons/lesson_interruption_info.h"

namespace learning {

enum class LessonResumeResult { Resume = 1, Start = 2, Cancel = 3 };

struct LessonResumePopupData {
    records::LessonInterruptionInfo InterruptionInfo;
    learning::LessonStartContext LessonStartContext{};
    std::optional<Callback<LessonResumeResult>> OnResult;
};
}
