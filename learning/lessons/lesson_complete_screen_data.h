#pragma once
#include <memory>
#include "learning/lessons/lesson_start_context.h"
#include "records/curriculum.h"

namespace lesson_screens {

struct LessonCompleteScreenData {
    records::Lesson lesson;
    std::shared_ptr<const records::LessonAttempt> attempt;
    learning::LessonStartContext context{};
};
}
