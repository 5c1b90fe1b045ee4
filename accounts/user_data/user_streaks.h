#pragma once
#include "accounts/user_data/user_data_node.h"

namespace accounts {

enum class StreakEntryType { None = 0, Action = 1, Repair = 2 };
enum class StreakAction { None = 0, LessonComplete = 1, Recreate = 2 };

struct UserStreakEntry {
    int StreakDay = 0;
    qint64 Timestamp = 0;
    qint64 TimestampDeadline = 0; // of that day
    StreakEntryType Type{};
    StreakAction Action{};
    int Reward = 0; // loci, as is the cost
    int RepairCost = 0;
    int DaysRepaired = 0;

    static UserStreakEntry ActionEntry(int day, qint64 timestamp, qint64 timestampDeadline, StreakAction action, int reward);
    static UserStreakEntry RepairEntry(int day, qint64 timestamp, qint64 timestampDeadline, int repairCost, int daysRepaired);
    // Of the calendar, wherever the user is; counted from 1970.
    static qint64 DayEndingAt(qint64 midnight);
    qint64 Day() const { return DayEndingAt(TimestampDeadline); }
    bool operator==(const UserStreakEntry&) const = default;
    void Members(records::Fields& f);
};

class UserStreaks final : public UserDataNode {
public:
    const std::vector<UserStreakEntry>& StreakEntries() const { return streakEntries; } // oldest first
    void AddStreakEntry(const UserStreakEntry& entry);                                  // throws for one that is older than the last
    void ResetStreakEntries();

    int MaxStreak() const { return maxStreak; }
    int RepairsCount() const { return repairsCount; }
    int RepairsOutlays() const { return repairsOutlays; }
    int StreaksLost() const { return streaksLost; }
    void UpdateMaxStreak(int value); // throws unless it is greater
    void RegisterRepair(int cost);
    void RegisterStreakLoss();
    void ResetStats();
    void ResetMaxStreak() { ResetCount(maxStreak); }
    void ResetRepairs();
    void ResetStreaksLost() { ResetCount(streaksLost); }

    const char* DtoKey() const override { return "streaks"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);
    void TidyMerged(); // what two devices have made of it

private:
    void ResetCount(int& count);
    std::vector<UserStreakEntry> streakEntries;
    int maxStreak = 0;
    int repairsCount = 0;
    int repairsOutlays = 0;
    int streaksLost = 0;
};
}
