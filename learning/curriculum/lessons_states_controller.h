#pragma once
#include "framework/core/event.h"
#include "learning/curriculum/lesson_state.h"
#include "learning/curriculum/module_state.h"

namespace learning {

struct LessonsStatesEvent {
    // All states were computed anew, and no OnUpdate was called.
    inline static constexpr Event<> Updated{type<LessonsStatesEvent>, "Updated"};
};

// The progress of every visible module and its lessons, computed once for each change.
class ILessonsStatesController {
public:
    virtual ~ILessonsStatesController() = default;

    // Null when there is none.
    virtual std::shared_ptr<const ModuleState> TryGetModuleState(int moduleId) const = 0;
    virtual std::shared_ptr<const LessonState> TryGetLessonState(int lessonId) const = 0;
    virtual void Unload() = 0;
};
}
