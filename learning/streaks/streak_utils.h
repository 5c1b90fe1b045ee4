#pragma once
#include <span>

namespace learning {

// What a streak pays and what its repair costs. Values that make no sense throw std::logic_error.
struct StreakUtils {
    // After the first week every (daysGap + 1)th day pays: a run of small stakes, each one longer than the last, then a large one.
    static int GetReward(int currentDay, std::span<const int> firstWeekRewards, int daysGap, int minStakesStartCount, int minStake,
                         int maxStake);
    static bool IsMaxStake(int n); // a triangular number
    static int GetRepairCost(int streakDay, int gainedRewardsAmount, int threshold, float multiplierBefore, float multiplierAfter,
                             int minCost, int maxCost);
};
}
