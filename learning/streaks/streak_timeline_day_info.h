#pragma once
#include <QString>
#include "accounts/user_data/user_streaks.h"

namespace learning {

enum class DayOfWeek { Sunday = 0, Monday = 1, Tuesday = 2, Wednesday = 3, Thursday = 4, Friday = 5, Saturday = 6 };

// One day of the week strip.
struct StreakTimelineDayInfo {
    DayOfWeek day{};
    accounts::StreakEntryType entryType{};
    int rewardLoci = 0; // paid, or to be had
    bool isToday = false;

    bool operator==(const StreakTimelineDayInfo&) const = default;
    QString ToString() const;
};
}
