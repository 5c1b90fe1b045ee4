#pragma once
#include "engine_layer/logger.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/internal/lesson_attempts.h"
#include "records/lessons/lesson_interruption_info.h"

namespace learning {

// The device's note of the lesson that is under way. It outlives the process, a quit and a log-out.
class LessonInterruptions final : public Object {
public:
    static constexpr auto LessonInterruptionInfoKey = "LessonInterruptionInfo";

    void Update(const records::Lesson& lesson, const records::LessonStep& newest, int stepsCount);
    std::optional<records::LessonInterruptionInfo> Read();
    void Clear();

private:
    // Null when the note still fits the curriculum and the attempts.
    const char* FaultOf(const std::optional<records::LessonInterruptionInfo>& info) const;

    Logger Log{this, LogLevel::Debug};
    Inject<IModulesController> ModulesController{this};
    Inject<LessonAttempts> Attempts{this};
};
}
