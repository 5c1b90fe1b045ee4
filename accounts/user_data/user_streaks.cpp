#include "accounts/user_data/user_streaks.h"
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

void UserStreakEntry::Members(records::Fields& f) {
    f("a", StreakDay);
    f("b", Timestamp);
    f("c", TimestampDeadline);
    f("e", Type);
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

void UserStreaks::Members(records::Fields& f) {
    f("a", streakEntries);
    f("b", maxStreak);
    f("c", repairsCount);
    f("d", repairsOutlays);
    f("e", streaksLost);
}
}
