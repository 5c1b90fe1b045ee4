/*
 * Maps the streak settings to JSON, gives the first week's rewards by index and checks the
 * settings that rewards and repairs rest on.
 */
#include "records/config/config_streaks.h"

namespace records {
void StreakWeekRewards::Members(Fields& f) {
    f("a", Day1);
    f("b", Day2);
    f("c", Day3);
    f("d", Day4);
    f("e", Day5);
    f("f", Day6);
    f("g", Day7);
}

int StreakWeekRewards::operator[](int i) const {
    const auto days = ToArray();
    // The index counts from 0, so 0 is Day1 and 6 is Day7. The operator[] of std::array is not
    // required to check its index, hence the test here.
    if (i < 0 || i >= std::ssize(days)) throw std::out_of_range("Argument out of range: i");
    return days[i];
}

void StreakRewardsParameters::Members(Fields& f) {
    f("a", FirstWeek);
    f("b", FirstWeekAlternative);
    f("c", DaysGap);
    f("d", MinStake);
    f("e", MaxStake);
    f("f", StartMinStakesSequenceCount);
}

void StreakRepairParameters::Members(Fields& f) {
    f("a", Threshold);
    f("b", MultiplierBeforeThreshold);
    f("c", MultiplierAfterThreshold);
    f("d", MinCost);
    f("e", MaxCost);
}

void StreakNotificationTextVariant::Members(Fields& f) {
    f("a", Title);
    f("b", Text);
}

void StreakNotification::Members(Fields& f) {
    f("a", TimeInterval);
    f("b", Variants);
    f("c", VariantsRewarded);
}

// Reports only the first broken rule. Zeros pass, so a default configuration has no fault, and
// equal costs pass too: a least and most of 5 and 5 is accepted, 6 and 5 is not.
QString ConfigStreaks::Fault() const {
    if (RewardsParameters.DaysGap < 0) return "Rewarded days cannot lie less than 0 days apart!";
    if (RewardsParameters.StartMinStakesSequenceCount < 0) return "The larger reward cannot follow fewer than 0 usual ones!";
    if (RepairParameters.MinCost > RepairParameters.MaxCost) return "A repair's least cost is above its most!";
    return {};
}

void ConfigStreaks::Members(Fields& f) {
    f("a", Enabled);
    f("b", RewardsParameters);
    f("c", RepairParameters);
    f("d", NotificationsStrict);
    f("e", NotificationsDynamic);
    f("f", GroupNotificationsInThreadsOnIos);
}
}
