/*
 * Computes the reward of a streak day and the price of a repair from the numbers passed in,
 * without any state. The first week is read from a table. Later days pay at a fixed period, and a
 * triangular-number test chooses between the small and the large stake.
 */
#include "learning/streaks/streak_utils.h"
#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string>

namespace learning {
namespace {

[[noreturn]] void refuseStreakArgument(const std::string& name, long value, const std::string& message) {
    throw std::out_of_range(name + " " + std::to_string(value) + ": " + message);
}
}

int StreakUtils::GetReward(int currentDay, std::span<const int> firstWeekRewards, int daysGap, int minStakesStartCount, int minStake,
                           int maxStake) {
    constexpr int week = 7;
    if (currentDay < 1) refuseStreakArgument("currentDay", currentDay, "Only natural numbers are allowed!");
    if (daysGap < 0) refuseStreakArgument("daysGap", daysGap, "Negative value is not allowed!");
    if (minStakesStartCount < 0) refuseStreakArgument("minStakesStartCount", minStakesStartCount, "Negative value is not allowed!");
    if (firstWeekRewards.size() != week)
        refuseStreakArgument("firstWeekRewards", std::ssize(firstWeekRewards), "Array must be 7 items length!");
    if (currentDay <= week) return firstWeekRewards[currentDay - 1];

    // Days without a reward at the end of the first week count toward the gap.
    const auto lastPaid = std::find_if(firstWeekRewards.rbegin(), firstWeekRewards.rend(), [](int reward) { return reward >= 1; });
    const int unpaidDays = int(lastPaid - firstWeekRewards.rbegin());
    // With daysGap 2, one unpaid day at the end of the week and minStakesStartCount 2, day 9 gives
    // 9 - 7 + 1 = 3, the first multiple of the period 3. Its n is 1 + 3 = 4, a small stake; day 12
    // has 5, small again; day 15 has 6, which is triangular, so it pays the large one. The next
    // run has three small stakes (7, 8, 9) before 10.
    const int days = currentDay - week + std::min(unpaidDays, daysGap);
    const int period = daysGap + 1;
    if (days % period != 0) return 0;
    return IsMaxStake(days / period + minStakesStartCount * (minStakesStartCount + 1) / 2) ? maxStake : minStake;
}

// n is triangular exactly when 8n + 1 is the square of an odd number: 6 gives 49 with root 7,
// while 4 gives 33, which has no whole root.
bool StreakUtils::IsMaxStake(int n) { return n >= 0 && std::fmod(std::sqrt(8. * n + 1), 2) == 1; }

int StreakUtils::GetRepairCost(int streakDay, int gainedRewardsAmount, int threshold, float multiplierBefore, float multiplierAfter,
                               int minCost, int maxCost) {
    if (minCost > maxCost) throw std::invalid_argument("minCost is greater than maxCost");
    // A streak day equal to the threshold still takes multiplierBefore.
    const float cost = (streakDay > threshold ? multiplierAfter : multiplierBefore) * float(gainedRewardsAmount);
    return int(std::nearbyint(std::clamp(cost, float(minCost), float(maxCost)))); // halves go to the even number
}
}
