#pragma once
#include <algorithm>
#include <random>

namespace lesson_screens {

struct LessonUtilities {
    // The same items in a random order, which may be the one they had.
    template <class List> static List Shuffle(List items) {
        std::shuffle(items.begin(), items.end(), std::mt19937(std::random_device()()));
        return items;
    }
};
}
