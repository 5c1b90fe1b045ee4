#pragma once
#include <array>
#include "records/config/config_node.h"

namespace records {
// Loci for each day of the first week.
struct StreakWeekRewards {
    int Day1 = 0;
    int Day2 = 0;
    int Day3 = 0;
    int Day4 = 0;
    int Day5 = 0;
    int Day6 = 0;
    int Day7 = 0;

    // From 0 to 6; anything else throws std::out_of_range.
    int operator[](int i) const;
    std::array<int, 7> ToArray() const { return {Day1, Day2, Day3, Day4, Day5, Day6, Day7}; }

    void Members(Fields& f);
};

struct StreakRewardsParameters {
    StreakWeekRewards FirstWeek;
    StreakWeekRewards FirstWeekAlternative; // once the user's longest streak has reached 8 days
    int DaysGap = 0;                        // days without reward between two rewarded days after day 7
    int MinStake = 0;                       // the usual reward after day 7
    int MaxStake = 0;                       // the larger one
    int StartMinStakesSequenceCount = 0;    // usual rewards before the first larger one

    static StreakRewardsParameters New() { return {}; }

    void Members(Fields& f);
};

struct StreakRepairParameters {
    int Threshold = 0; // the last streak day of the first multiplier
    double MultiplierBeforeThreshold = 0;
    double MultiplierAfterThreshold = 0;
    int MinCost = 0;
    int MaxCost = 0;

    void Members(Fields& f);
};

// Formats: {0} the streak day, {1} the next one, {2} the weekday, and in rewarded texts {3} the reward.
struct StreakNotificationTextVariant {
    QString Title;
    QString Text;

    void Members(Fields& f);
};

struct StreakNotification {
    int TimeInterval = 0; // seconds; strict: before the day's deadline, dynamic: after the last streak action
    std::vector<StreakNotificationTextVariant> Variants;
    std::vector<StreakNotificationTextVariant> VariantsRewarded; // when the next streak day pays

    static StreakNotification New() { return {}; }

    void Members(Fields& f);
};

struct ConfigStreaks final : ConfigNode {
    bool Enabled = false;
    StreakRewardsParameters RewardsParameters;
    StreakRepairParameters RepairParameters;
    std::vector<StreakNotification> NotificationsStrict;
    std::vector<StreakNotification> NotificationsDynamic;
    bool GroupNotificationsInThreadsOnIos = false;

    static ConfigStreaks Default() { return {}; }
    QString Fault() const; // empty when rewards and repairs can be worked out from it

    void Members(Fields& f) override;
};
}
