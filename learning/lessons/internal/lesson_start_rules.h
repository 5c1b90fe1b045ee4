/*
 * Declares the check that decides whether a lesson may start. It only reports: the refusal it
 * returns is in the form that LessonHandleCancelCommand takes to tell the user.
 */
#pragma once
#include <optional>
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/internal/lesson_queries.h"
#include "learning/lessons/lesson_start_cancel_info.h"
#include "services/settings/settings_controller.h"

namespace learning {

// What stands between the user and a lesson.
class LessonStartRules final : public Object {
public:
    // The first reason to refuse, if there is one.
    std::optional<LessonStartCancelInfo> ValidateLessonStart(const records::Lesson* lesson, LessonStartContext context,
                                                             LessonStartMode mode) const;

private:
    // Either the lesson's own status or that of its module is enough, except in dev mode.
    bool IsComingSoon(const records::Lesson& lesson, const records::ModuleInfo& module) const;
    // The modules to finish first, which the refusal carries so that the message can name them.
    ModuleInfos BlockersOf(const records::ModuleInfo& module) const;

    Logger Log{this, LogLevel::Debug};
    Inject<IHeartsController> HeartsController{this};
    Inject<IModulesController> ModulesController{this};
    Inject<services::ISettingsController> SettingsController{this};
    Inject<LessonQueries> Queries{this};
};
}
