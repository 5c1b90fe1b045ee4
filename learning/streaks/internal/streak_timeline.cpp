/*
 * Lays out the week shown for a streak: first the past days from the earliest one with an entry,
 * then today, then as many days ahead as it takes to make seven.
 */
#include "learning/streaks/internal/streak_timeline.h"
#include <algorithm>
#include "engine/device/clock.h"
#include "services/utils/date_time_utils.h"

namespace learning {
namespace {

// Qt counts from Monday as 1 to Sunday as 7, and the remainder turns Sunday into 0.
DayOfWeek weekdayOf(QDate date) { return DayOfWeek(date.dayOfWeek() % 7); }

// A repair stands on each of the days that it covers.
const accounts::UserStreakEntry* streakEntryOn(QDate date, const std::vector<accounts::UserStreakEntry>& entries) {
    // Noon lies well inside the day, even when the clocks change around midnight.
    const QDateTime noon(date, QTime(12, 0), Clock::Zone());
    const qint64 day =
        accounts::UserStreakEntry::DayEndingAt(services::DateTimeUtils::GetUpcomingMidnightUtcFromLocal(noon).toSecsSinceEpoch());
    const auto found = std::ranges::find_if(entries, [day](const accounts::UserStreakEntry& entry) {
        // An entry on day 102 that repaired two days matches 101 and 102. One that repaired none
        // counts as one day.
        return day <= entry.Day() && day > entry.Day() - std::max(entry.DaysRepaired, 1);
    });
    return found == entries.end() ? nullptr : &*found;
}
}

std::vector<StreakTimelineDayInfo> buildStreakTimeline(const std::vector<accounts::UserStreakEntry>& entries, QDate today,
                                                       const std::function<int(int)>& rewardIn) {
    constexpr std::size_t week = 7, keptOfALongStreak = 3;
    constexpr auto none = accounts::StreakEntryType::None;
    std::vector<StreakTimelineDayInfo> days;
    // Looks at eight dates, one more than fits, to find out whether the streak is longer than the
    // week.
    for (auto date = today.addDays(-qint64(week)); date <= today; date = date.addDays(1)) {
        if (const auto* entry = streakEntryOn(date, entries))
            days.push_back({weekdayOf(date), entry->Type, entry->Reward, date == today});
        else if (date == today)
            days.push_back({weekdayOf(date), none, rewardIn(0), true});
        else if (!days.empty())
            days.push_back({weekdayOf(date), none, 0, false});
    }
    // Then only the last three days stay, to leave room for those ahead. Empty days at the front
    // go as well, but today is never removed, so the list can't run empty.
    if (days.size() > week) {
        days.erase(days.begin(), days.end() - keptOfALongStreak);
        while (days.front().entryType == none && !days.front().isToday) days.erase(days.begin());
    }
    for (int ahead = 1; days.size() < week; ++ahead) days.push_back({weekdayOf(today.addDays(ahead)), none, rewardIn(ahead), false});
    return days;
}
}
