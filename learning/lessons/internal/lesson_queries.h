/*
 * Answers questions about lessons from the curriculum, the configuration and the attempts, keeping
 * no results of its own, so an answer holds only for the moment of the call.
 */
#pragma once
#include "engine_layer/logger.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/internal/lesson_attempts.h"
#include "learning/lessons/lesson_activity.h"
#include "services/config/config_controller.h"

namespace learning {

// Finds lessons in the curriculum, and tells whose turn it is.
class LessonQueries final : public Object {
public:
    // Null when either the module or the lesson in it is not found.
    const records::Lesson* GetLesson(int lessonId, int moduleId) const;
    const records::Lesson* GetMemoryPalacesIntro() const;

    bool IsAvailableByOrder(const records::Lesson& lesson) const;
    LessonActivity Activity(const records::Lesson& lesson) const;
    // Unlike IsAvailableByOrder, false for a lesson that was completed before.
    bool IsNearestAvailable(const records::Lesson& lesson) const;

private:
    Logger Log{this, LogLevel::Warning};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IModulesController> ModulesController{this};
    Inject<LessonAttempts> Attempts{this};
};
}
