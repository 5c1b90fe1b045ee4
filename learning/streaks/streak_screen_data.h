/*
 * Carries the occasion on which the streak screen opens, from which its texts, its buttons and its
 * way back follow.
 */
#pragma once
#include <optional>
#include "framework/core/callback.h"

namespace learning {

enum class StreakScreenContext { TopPanel = 1, LessonComplete = 2, Repair = 3 };

struct StreakScreenData {
    StreakScreenContext Context = StreakScreenContext::TopPanel;
    std::optional<Callback<>> OnCloseOverride; // in place of hiding the screen

    bool operator==(const StreakScreenData&) const = default;
};
}
