/*
 * Describes the refusal of a start, a resume or a restart, so that whoever hears of it knows the
 * reason, what was asked for and from where.
 */
#pragma once
#include "learning/lessons/lesson_start_context.h"
#include "records/lessons/curriculum.h"

namespace learning {

enum class LessonStartMode { Start = 1, Resume = 2, Restart = 3 };

enum class LessonStartCancelReason {
    None = 0,
    LessonAlreadyInProgress = 1, // also when no lesson was given
    InvalidLessonInfo = 2,
    LessonUnavailableByOrder = 4,
    NoHearts = 5,
    LessonsModuleBlocked = 6,
    LessonComingSoon = 7
};

// Why a start, resume or restart was refused.
struct LessonStartCancelInfo {
    LessonStartContext Context{};
    LessonStartMode Mode{};
    LessonStartCancelReason Reason{};
    std::vector<const records::ModuleInfo*> RequiredCompleteModules; // with LessonsModuleBlocked only

    // Leaves the module list empty, so LessonsModuleBlocked should go through
    // CompleteModuleRequired instead.
    static LessonStartCancelInfo JustReason(LessonStartContext context, LessonStartMode mode, LessonStartCancelReason reason) {
        return {context, mode, reason};
    }

    static LessonStartCancelInfo CompleteModuleRequired(LessonStartContext context, LessonStartMode mode,
                                                        std::vector<const records::ModuleInfo*> modules) {
        // The pointers are moved in but not owned, so the modules must outlive the info.
        return {context, mode, LessonStartCancelReason::LessonsModuleBlocked, std::move(modules)};
    }
};
}
