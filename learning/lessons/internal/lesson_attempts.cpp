/*
 * Keeps the user's attempts by lesson id and announces changes to them. The map is changed before
 * the event goes out, so listeners find the new state. A lesson without an attempt is no error: it
 * gives null or false.
 */
#include "learning/lessons/internal/lesson_attempts.h"
#include <algorithm>
#include "learning/lessons/lesson_event.h"

namespace learning {

void LessonAttempts::Add(const std::vector<records::LessonAttempt>& loaded) {
    // Puts a new object in place of one already held, so pointers handed out earlier keep the old
    // attempt. If a lesson occurs twice in the list, the later entry wins.
    for (auto& attempt : loaded) attempts[attempt.lessonId] = std::make_shared<records::LessonAttempt>(attempt);
    Dispatcher->Dispatch(LessonEvent::AttemptsLoaded);
}

void LessonAttempts::Update(const records::LessonAttempt& fresher) {
    // Makes an empty entry for a new lesson, filled below. An attempt already held is updated in
    // place, so earlier pointers from Get see the fresh values.
    auto& held = attempts[fresher.lessonId];
    if (held)
        held->Update(fresher);
    else
        held = std::make_shared<records::LessonAttempt>(fresher);
    Dispatcher->Dispatch(LessonEvent::AttemptUpdated, *Get(fresher.lessonId));
}

void LessonAttempts::Reset() {
    attempts.clear();
    Dispatcher->Dispatch(LessonEvent::AttemptsReset);
}

std::shared_ptr<const records::LessonAttempt> LessonAttempts::Get(int lessonId) const {
    const auto found = attempts.find(lessonId);
    return found == attempts.end() ? nullptr : found->second;
}

bool LessonAttempts::WasEverComplete(int lessonId) const {
    const auto attempt = Get(lessonId);
    return attempt && attempt->WasEverComplete();
}

bool LessonAttempts::IsHalfDone(int lessonId) const {
    const auto attempt = Get(lessonId);
    // An attempt in progress with StepIndex 0 doesn't count as half done.
    return attempt && attempt->IsInProgress() && attempt->StepIndex > 0;
}

int LessonAttempts::CompletedCount() const {
    return int(std::ranges::count_if(attempts, [](auto& entry) { return entry.second->WasEverComplete(); }));
}

records::LessonsStatistics LessonAttempts::Statistics() const {
    records::LessonsStatistics sum;
    // Unfinished attempts count too: 3 of 5 and 4 of 10 add up to 7 of 15.
    for (auto& [lessonId, attempt] : attempts) {
        sum.gainedScore += attempt->Score;
        sum.maxScore += attempt->ScoreMax;
    }
    return sum;
}
}
