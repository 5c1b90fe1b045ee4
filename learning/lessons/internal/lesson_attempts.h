/*
 * Declares the store of attempts, one for each lesson id, with the methods that change it and the
 * questions put to it.
 */
#pragma once
#include <map>
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "records/lessons/curriculum.h"

namespace learning {

// The user's attempts as the server last told them, one a lesson.
class LessonAttempts final : public Object {
public:
    void Add(const std::vector<records::LessonAttempt>& loaded);
    void Update(const records::LessonAttempt& fresher);
    void Reset();

    // Null for a lesson without an attempt. The caller can't change the attempt, but a later
    // Update may.
    std::shared_ptr<const records::LessonAttempt> Get(int lessonId) const;
    bool WasEverComplete(int lessonId) const;
    bool IsHalfDone(int lessonId) const;

    // Counts the lessons that have an attempt, complete or not.
    int Count() const { return int(attempts.size()); }
    int CompletedCount() const;
    records::LessonsStatistics Statistics() const;

private:
    Inject<IEventDispatcher> Dispatcher{this};
    std::map<int, std::shared_ptr<records::LessonAttempt>> attempts;
};
}
