/*
 * Looks lessons up through the modules controller and works out from their place in the module,
 * and from what was ever completed, which may be played. IsAvailableByOrder looks at the previous
 * lesson alone, Activity adds the block on the module, and IsNearestAvailable applies Activity to
 * the visible lessons to find the first open one.
 */
#include "learning/lessons/internal/lesson_queries.h"
#include <algorithm>

namespace learning {

const records::Lesson* LessonQueries::GetLesson(int lessonId, int moduleId) const {
    const auto* module = ModulesController->GetModuleInfo(moduleId);
    return module ? module->GetLesson(lessonId) : nullptr;
}

const records::Lesson* LessonQueries::GetMemoryPalacesIntro() const {
    const auto& intro = ConfigController->Config().MemoryPalaces.LessonIntro;
    if (!intro.Enabled) {
        Log.Warn("Memory Palaces lesson intro disabled");
        return nullptr;
    }
    const auto* module = ModulesController->GetModuleInfo(intro.ModuleId);
    if (!module) {
        Log.Warn("No memory palace module info found! Id is {0}", intro.ModuleId);
        return nullptr;
    }
    if (module->lessons.empty()) {
        Log.Error("No lessons in the tutorial room module!");
        return nullptr;
    }
    if (module->lessons.size() > 1) Log.Warn("More than one lesson in the tutorial room module!");
    return &module->lessons.front();
}

bool LessonQueries::IsAvailableByOrder(const records::Lesson& lesson) const {
    if (lesson.Index == 0) return true;
    const auto* module = ModulesController->TryGetModuleByLesson(lesson);
    // Index counts from 0 within the module: a lesson with Index 3 needs lessons[2] to have been
    // completed at some time. at() throws if that place is not in the list.
    return module && Attempts->WasEverComplete(module->lessons.at(lesson.Index - 1).Id);
}

LessonActivity LessonQueries::Activity(const records::Lesson& lesson) const {
    if (ModulesController->IsDevMode()) return {};
    // Order is checked before the block, so a lesson held back by both reports
    // PreviousIsNotComplete.
    if (!IsAvailableByOrder(lesson)) return {LessonUnavailableReason::PreviousIsNotComplete};
    const auto* module = ModulesController->TryGetModuleByLesson(lesson);
    if (module && ModulesController->CheckModuleBlocked(*module)) return {LessonUnavailableReason::ModuleIsBlocked};
    return {};
}

bool LessonQueries::IsNearestAvailable(const records::Lesson& lesson) const {
    const auto isOpen = [this](const records::Lesson* other) { return !Attempts->WasEverComplete(other->Id) && Activity(*other); };
    const auto* module = ModulesController->TryGetModuleByLesson(lesson);
    if (!module || !isOpen(&lesson)) return false;
    const auto visible = ModulesController->GetVisibleLessons(*module);
    // Several lessons can be open at once, as in dev mode: if none of three is complete, all three
    // are open and the first visible one wins.
    const auto first = std::ranges::find_if(visible, isOpen);
    return first != visible.end() && (*first)->Id == lesson.Id;
}
}
