/*
 * Carries a copied lesson, its shared attempt and its start context to the results.
 */
#pragma once
#include <memory>
#include "learning/lessons/lesson_start_context.h"
#include "records/lessons/curriculum.h"

namespace learning {

struct LessonCompleteScreenData {
    records::Lesson lesson;
    std::shared_ptr<const records::LessonAttempt> attempt;
    LessonStartContext context{};
};
}
