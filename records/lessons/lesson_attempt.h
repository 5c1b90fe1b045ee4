#pragma once
#include <QDateTime>
#include "records/record.h"

namespace records {
// A user's progress in one lesson. The members in lower case are as received; the four whole numbers are derived from them.
struct LessonAttempt {
    int id = 0;
    int userId = 0;
    int lessonId = 0;
    double time = 0;
    double timeTotal = 0;  // milliseconds
    double timeActive = 0; // milliseconds
    double score = 0;
    double scoreMax = 0;
    QDateTime TimeCreatedAt;
    QDateTime TimeUpdatedAt;
    int StepIndex = 0;
    int StepsCount = 0;
    int StartedTimes = 0;
    int CompletedTimes = 0;
    int Version = 0;
    int TimeTotal = 0;  // seconds
    int TimeActive = 0; // seconds
    int Score = 0;
    int ScoreMax = 0;

    // An attempt of version 0 has no counts to go by, and stands for a completed lesson.
    bool WasEverComplete() const { return CompletedTimes >= 1 || Version == 0; }
    // These two are about the latest run.
    bool IsInProgress() const { return CompletedTimes < StartedTimes && StepsCount > 0 && Version == 1; }
    bool IsFinished() const { return CompletedTimes == StartedTimes; }

    // Takes over the progress of a newer attempt. The members in lower case stay.
    void Update(const LessonAttempt& fresher);

    void Members(Fields& f);
    void Complete();
};
}
