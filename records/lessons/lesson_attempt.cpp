/*
 * Reads an attempt and derives whole seconds and whole points from the received fractions.
 * Complete checks the amounts and then runs Update on the attempt itself; later Update takes the
 * progress from a newer attempt and leaves the received numbers as they were.
 */
#include "records/lessons/lesson_attempt.h"
#include <algorithm>
#include <cmath>
#include <limits>
#include "records/lessons/amounts.h"

namespace records {
namespace {
// Converting a double beyond the range of int is undefined, so it is limited first: 1e300 becomes
// the largest int.
int clampedToInt(double whole) { return int(std::clamp<double>(whole, std::numeric_limits<int>::min(), std::numeric_limits<int>::max())); }

// Drops fractions of a millisecond, then of a second: 1999.9 becomes 1999, then 1.999, then 1.
int wholeSeconds(double milliseconds) { return clampedToInt(std::trunc(std::floor(milliseconds) / 1000)); }
}

void LessonAttempt::Members(Fields& f) {
    f("id", id);
    f("userId", userId);
    f("lessonId", lessonId);
    f("time", time);
    f("timeTotal", timeTotal);
    f("timeActive", timeActive);
    f("score", score);
    f("maxScore", scoreMax);
    f("createdAt", TimeCreatedAt);
    f("updatedAt", TimeUpdatedAt);
    f("stepIndex", StepIndex);
    f("stepsCount", StepsCount);
    f("startedTimes", StartedTimes);
    f("completedTimes", CompletedTimes);
    f("version", Version);
}

void LessonAttempt::Complete() {
    demandAmount(score, "score");
    demandAmount(scoreMax, "maxScore");
    demandAmount(StepIndex, "stepIndex");
    demandAmount(StepsCount, "stepsCount");
    // With itself as the source, only the four derived numbers change; the other assignments copy
    // a member onto itself.
    Update(*this);
}

void LessonAttempt::Update(const LessonAttempt& fresher) {
    TimeTotal = wholeSeconds(fresher.timeTotal);
    TimeActive = wholeSeconds(fresher.timeActive);
    Score = clampedToInt(std::nearbyint(fresher.score)); // halves go to the even neighbour
    ScoreMax = clampedToInt(std::floor(fresher.scoreMax));
    TimeCreatedAt = fresher.TimeCreatedAt;
    TimeUpdatedAt = fresher.TimeUpdatedAt;
    StepIndex = fresher.StepIndex;
    StepsCount = fresher.StepsCount;
    StartedTimes = fresher.StartedTimes;
    CompletedTimes = fresher.CompletedTimes;
    Version = fresher.Version;
}
}
