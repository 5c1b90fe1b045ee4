#pragma once
#include <algorithm>

namespace lesson_screens {

// How a test compares with an earlier one. A maximum or a time of 0 counts as 1.
struct TestScoresUtils {
    // The change of the share of points: 0.5 is half as much again. After no points at all, the points themselves.
    static float CalculateRecallPercentage(int previousScore, int previousMax, int currentScore, int currentMax) {
        if (previousScore == 0) return float(currentScore);
        const float previous = float(previousScore) / std::max(1, previousMax);
        return (float(currentScore) / std::max(1, currentMax) - previous) / previous;
    }

    // The change of the time that a point takes: below 0 is faster.
    static float CalculateEffectiveRecallPercentage(int previousScore, int previousTime, int currentScore, int currentTime) {
        if (previousScore == 0 && currentScore == 0) return 0;
        return float(previousScore) * std::max(1, currentTime) / (float(std::max(1, previousTime)) * std::max(1, currentScore)) - 1;
    }
};
}
