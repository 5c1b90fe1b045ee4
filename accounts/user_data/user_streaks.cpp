#include "accounts/user_data/user_streaks.h"
#include <algorithm>
#include <utility>

namespace accounts {

UserStreakEntry UserStreakEntry::ActionEntry(int day, qint64 timestamp, qint64 timestampDeadline, StreakAction action, int reward) {
    return {day, timestamp, timestampDeadline, StreakEntryType::Action, action, reward};
}

UserStreakEntry UserStreakEntry::RepairEntry(int day, qint64 timestamp, qint64 timestampDeadline, int repairCost, int daysRepaired) {
    UserStreakEntry entry{day, timestamp, timestampDeadline, StreakEntryType::Repair};
    entry.RepairCost = repairCost;
    entry.DaysRepaired = daysRepaired;
    return entry;
}

// Time zones run from 10 hours behind UTC to 14 ahead of it; hardly anybody lives further west.
qint64 UserStreakEntry::DayEndingAt(qint64 midnight) {
    constexpr qint64 hour = 3600, day = 24 * hour;
    return (midnight + 14 * hour - 1) / day - 1;
}

void UserStreakEntry::Members(records::Fields& f) {
    f("a", StreakDay, records::Merge::Largest);
    f("b", Timestamp);
    f("c", TimestampDeadline, records::Merge::Key);
    f("e", Type, records::Merge::Key);
    f("f", Action);
    f("g", Reward);
    f("h", RepairCost);
    f("i", DaysRepaired);
}

void UserStreaks::AddStreakEntry(const UserStreakEntry& entry) {
    if (!streakEntries.empty() && entry.Timestamp < streakEntries.back().Timestamp)
        throw std::invalid_argument("New entry's timestamp is before the last entry's one!");
    streakEntries.push_back(entry);
    SetDirty();
}

void UserStreaks::ResetStreakEntries() {
    if (streakEntries.empty()) return;
    streakEntries.clear();
    SetDirty();
}

void UserStreaks::UpdateMaxStreak(int value) {
    if (value <= maxStreak) throw std::invalid_argument("Attempt to max streak value which isn't greater");
    maxStreak = value;
    SetDirty();
}

void UserStreaks::RegisterRepair(int cost) {
    ++repairsCount;
    repairsOutlays += cost;
    SetDirty();
}

void UserStreaks::RegisterStreakLoss() {
    ++streaksLost;
    SetDirty();
}

void UserStreaks::ResetStats() {
    ResetMaxStreak();
    ResetRepairs();
    ResetStreaksLost();
}

void UserStreaks::ResetRepairs() {
    ResetCount(repairsCount);
    ResetCount(repairsOutlays);
}

void UserStreaks::ResetCount(int& count) {
    if (std::exchange(count, 0) != 0) SetDirty();
}

QJsonValue UserStreaks::ToJson() const { return records::toJson(*this); }

// Each day once, also when the devices stood in different time zones, and numbered on where one of them had missed a day.
void UserStreaks::TidyMerged() {
    std::ranges::stable_sort(streakEntries, {}, &UserStreakEntry::Day);
    std::vector<UserStreakEntry> days;
    for (UserStreakEntry entry : streakEntries) {
        const bool isFirst = days.empty();
        const bool isSameDay = !isFirst && entry.Day() == days.back().Day() && entry.Type == days.back().Type;
        if (!isFirst && entry.Day() == days.back().Day() + 1 && entry.Type == StreakEntryType::Action)
            entry.StreakDay = std::max(entry.StreakDay, days.back().StreakDay + 1);
        if (isSameDay) {
            days.back().StreakDay = std::max(entry.StreakDay, days.back().StreakDay);
        } else {
            days.push_back(entry);
        }
    }
    streakEntries = days;
}

void UserStreaks::Members(records::Fields& f) {
    f("a", streakEntries);
    f("b", maxStreak, records::Merge::Largest);
    f("c", repairsCount, records::Merge::Largest);
    f("d", repairsOutlays, records::Merge::Largest);
    f("e", streaksLost, records::Merge::Largest);
}
}
