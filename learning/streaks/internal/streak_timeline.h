#pragma once
#include <QDateTime>
#include <functional>
#include "learning/streaks/streak_timeline_day_info.h"

namespace learning {

// The week strip: the days that lie behind, today, and as many to come as make seven.
// rewardIn(n) is what the day n days after today will pay.
std::vector<StreakTimelineDayInfo> buildStreakTimeline(const std::vector<accounts::UserStreakEntry>& entries, QDate today,
                                                       const std::function<int(int)>& rewardIn);
}
