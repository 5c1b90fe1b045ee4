/*
 * Runs a lesson start through a fixed row of checks and returns the first refusal, or nullopt when
 * none applies. What is not out yet comes first, then the block on the module, then the order of
 * lessons, which LessonQueries decides, and hearts come last. A refusal carries the caller's
 * context and mode along with its reason.
 */
#include "learning/lessons/internal/lesson_start_rules.h"
#include "services/settings/settings.h"

namespace learning {

std::optional<LessonStartCancelInfo> LessonStartRules::ValidateLessonStart(const records::Lesson* lesson, LessonStartContext context,
                                                                           LessonStartMode mode) const {
    using enum LessonStartCancelReason;
    const auto refusal = [=](LessonStartCancelReason reason) { return LessonStartCancelInfo::JustReason(context, mode, reason); };

    // A null lesson and a lesson without a module meet here, so the checks below can dereference
    // both.
    const auto* module = lesson ? ModulesController->TryGetModuleByLesson(*lesson) : nullptr;
    if (!module) {
        Log.Error("There is no such a lesson with id {0} in a module with id {1}", lesson ? lesson->Id : 0, lesson ? lesson->ModuleId : 0);
        return refusal(LessonAlreadyInProgress);
    }
    if (IsComingSoon(*lesson, *module)) {
        Log.Debug("Lesson is coming soon");
        return refusal(LessonComingSoon);
    }
    // This setting lifts the block and the order together. It is separate from IsDevMode, which
    // IsComingSoon asks, and hearts count under either.
    if (!SettingsController->Get(services::Settings::LessonsOrderDevMode)) {
        if (ModulesController->CheckModuleBlocked(*module)) {
            Log.Debug("Lessons module is blocked by other modules");
            return LessonStartCancelInfo::CompleteModuleRequired(context, mode, BlockersOf(*module));
        }
        if (!Queries->IsAvailableByOrder(*lesson)) {
            Log.Debug("Lesson doesn't available by module lessons order");
            return refusal(LessonUnavailableByOrder);
        }
    }
    if (HeartsController->IsNoHearts()) {
        Log.Debug("User doesn't have hearts to start the lesson");
        return refusal(NoHearts);
    }
    return std::nullopt;
}

// Developers may try what is not out yet.
bool LessonStartRules::IsComingSoon(const records::Lesson& lesson, const records::ModuleInfo& module) const {
    if (ModulesController->IsDevMode()) return false;
    return lesson.LessonStatus == records::LessonStatus::COMING_SOON || module.ModuleStatus == records::ModuleStatus::COMING_SOON;
}

ModuleInfos LessonStartRules::BlockersOf(const records::ModuleInfo& module) const {
    ModuleInfos blockers;
    // An id with no module behind it is skipped, so the list can be shorter than blockedBy, or
    // even empty.
    for (auto& entry : module.blockedBy)
        if (const auto* blocker = ModulesController->GetModuleInfo(entry.id)) blockers.push_back(blocker);
    return blockers;
}
}
