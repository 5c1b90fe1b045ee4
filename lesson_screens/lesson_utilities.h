#pragma once
#include "engine/device/chance.h"

namespace lesson_screens {

struct LessonUtilities {
    // The same items in a random order, which may be the one they had.
    template <class List> static List Shuffle(List items) { return Chance::Shuffled(std::move(items)); }
};
}
