#pragma once
#include "records/lessons/curriculum.h"

namespace lesson_screens {

struct TestComparisonScreenData {
    records::Lesson lesson; // the test just completed
};
}
