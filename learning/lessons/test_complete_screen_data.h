/*
 * Carries a lesson by value together with a shared, read-only attempt.
 */
#pragma once
#include <memory>
#include "records/lessons/curriculum.h"

namespace learning {

struct TestCompleteScreenData {
    records::Lesson lesson;
    std::shared_ptr<const records::LessonAttempt> attempt;
};
}
