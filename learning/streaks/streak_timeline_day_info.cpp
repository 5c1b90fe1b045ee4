/*
 * Renders a day of the week strip as one line of text, each field with its name.
 */
#include "learning/streaks/streak_timeline_day_info.h"
#include "engine/format.h"

namespace learning {

QString StreakTimelineDayInfo::ToString() const {
    return Format("StreakTimelineDayInfo {{ day = {0}, entryType = {1}, rewardLoci = {2}, isToday = {3} }}", day, entryType, rewardLoci,
                  isToday);
}
}
