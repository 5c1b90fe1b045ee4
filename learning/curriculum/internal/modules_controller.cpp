/*
 * Owns the loaded modules and works out which of them are shown, active, blocked or completed, and
 * which lesson comes next. The list queries share the Where filter, so their results keep the
 * order of the loaded vector and point into it. Whether a lesson was ever completed is asked of
 * the lesson controller on each call, and completion, blocking and statistics all build on that
 * answer. Dev mode widens what counts as visible and active.
 */
#include "learning/curriculum/internal/modules_controller.h"
#include <algorithm>
#include "learning/lessons/lesson_controller.h"
#include "services/settings/settings.h"
#include "services/storage/load_pictures.h"

namespace learning {
namespace {

// A template because modules and lessons have separate status enums that share these two names.
template <class Status> bool isShownToUsers(Status status) { return status == Status::ACTIVE || status == Status::COMING_SOON; }
}

void ModulesController::Load(std::vector<ModuleInfo> loaded) {
    modules = std::move(loaded);
    isLoaded = true;
    for (auto& module : modules) {
        // Has to come before Complete, which numbers the lessons. The sort is stable, so lessons
        // of equal priority keep the order they were delivered in.
        std::ranges::stable_sort(module.lessons, {}, &Lesson::Priority);
        module.Complete(); // numbers them anew
        Log.Debug("{0}", module);
    }
}

void ModulesController::Unload() {
    if (!isLoaded) return Log.Warn("Modules not loaded");
    Log.Debug("Unloading...");
    modules.clear();
    isLoaded = false;
    Log.Debug("Unloaded");
}

bool ModulesController::IsDevMode() const {
    // Until the user's settings are loaded, dev mode counts as off and the setting is not read.
    return SettingsController->UserSettingsLoaded() && SettingsController->Get(services::Settings::LessonsDevMode);
}

void ModulesController::LoadAssets() {
    QStringList urls;
    for (const auto* module : GetListedModules()) urls << module->imageUrl;
    services::loadPictures(*StorageController, urls, this);
}

ModuleInfos ModulesController::Where(const ModuleTest& test) const {
    ModuleInfos found;
    for (auto& module : modules)
        if (test(module)) found.push_back(&module);
    return found;
}

bool ModulesController::IsActive(const ModuleInfo& module) const {
    return module.ModuleStatus == records::ModuleStatus::ACTIVE || IsDevMode();
}

ModuleInfos ModulesController::GetVisibleModules() const {
    return Where([this](auto& module) { return isShownToUsers(module.ModuleStatus) || IsDevMode(); });
}

ModuleInfos ModulesController::GetListedModules() const {
    const int palaceIntroId = ConfigController->Config().MemoryPalaces.LessonIntro.ModuleId;
    auto listed = GetVisibleModules();
    // The palace intro module stays visible to the other queries and is dropped only from this
    // list.
    std::erase_if(listed, [=](const auto* module) { return module->id == palaceIntroId; });
    return listed;
}

ModuleInfos ModulesController::GetActiveModules() const {
    return Where([this](auto& module) { return IsActive(module); });
}

ModuleInfos ModulesController::GetAvailableModules() const {
    return Where([this](auto& module) { return IsActive(module) && !CheckModuleBlocked(module); });
}

ModuleInfos ModulesController::GetModuleInfos(const std::vector<int>& ids) const {
    // Results come in the order of the modules, not of the ids. Unknown ids are passed over, and a
    // repeated id still gives one result.
    return Where([&](auto& module) { return std::ranges::count(ids, module.id) > 0; });
}

ModuleInfos ModulesController::GetModuleInfos(const std::vector<QString>& aliases) const {
    return Where([&](auto& module) { return std::ranges::count(aliases, module.alias) > 0; });
}

Lessons ModulesController::GetVisibleLessons() const {
    Lessons all;
    for (const auto* module : GetVisibleModules()) std::ranges::copy(GetVisibleLessons(*module), std::back_inserter(all));
    return all;
}

// The pointers lead into the module passed in, so it must outlive them.
Lessons ModulesController::GetVisibleLessons(const ModuleInfo& module) const {
    Lessons visible;
    for (auto& lesson : module.lessons)
        if (isShownToUsers(lesson.LessonStatus) || IsDevMode()) visible.push_back(&lesson);
    return visible;
}

const records::ModuleInfo* ModulesController::GetModuleInfo(int id) const {
    const auto found = std::ranges::find(modules, id, &ModuleInfo::id);
    return found == modules.end() ? nullptr : &*found;
}

const records::ModuleInfo* ModulesController::GetFirstTestModule() const {
    // The first in loaded order, whatever its status or priority.
    const auto found = std::ranges::find(modules, records::ModuleType::TEST, &ModuleInfo::ModuleType);
    return found == modules.end() ? nullptr : &*found;
}

const records::ModuleInfo* ModulesController::TryGetNextAvailableModule(records::ModuleType type) const {
    Log.Debug("TryGetNextAvailableModule");
    const ModuleInfo* next = nullptr;
    for (auto& module : modules) {
        // Checks the status itself rather than IsActive, so dev mode does not make this offer an
        // inactive module.
        if (module.ModuleStatus != records::ModuleStatus::ACTIVE || module.ModuleType != type) continue;
        if (CheckModuleCompleted(module) || CheckModuleBlocked(module)) continue;
        Log.Debug("Available module: {0}", module.title);
        // The strict comparison lets the earlier module win a tie: of the priorities 3, 1, 1 the
        // second module is returned.
        if (!next || module.priority < next->priority) next = &module;
    }
    return next;
}

const records::Lesson* ModulesController::TryGetNextLessonInModule(const Lesson& lesson) const {
    const auto* module = TryGetModuleByLesson(lesson);
    // The lesson passed in may be a copy, so its twin in the module's own vector is looked up
    // before stepping on by pointer. Of 101, 102 and 103, lesson 102 gives 103 and lesson 103
    // gives null, as does a lesson whose module is unknown.
    const auto* own = module ? module->GetLesson(lesson.Id) : nullptr;
    return own && own != &module->lessons.back() ? own + 1 : nullptr;
}

const records::Lesson* ModulesController::GetModuleFirstUncompletedLesson(const ModuleInfo& module) const {
    const auto* lesson = FirstUncompleted(module);
    if (!lesson) Log.Error("All lessons are completed in the {0}!", module.title);
    return lesson;
}

records::ModuleStatistics ModulesController::GetModuleStatistics(const ModuleInfo& module) const {
    // Counts hidden lessons too. With bonuses of 10, 0 and 5 and only the first lesson completed,
    // the result is 1 of 3 lessons and 10 of 15 loci.
    records::ModuleStatistics statistics{.lessonsMaxCount = int(module.lessons.size())};
    for (auto& lesson : module.lessons) {
        statistics.lociMaxCount += lesson.LociBonus;
        if (!WasEverComplete(lesson)) continue;
        ++statistics.lessonsCompletedCount;
        statistics.lociGainedCount += lesson.LociBonus;
    }
    return statistics;
}

bool ModulesController::CheckModuleBlocked(const ModuleInfo& module) const {
    Log.Debug("CheckModuleBlocked: {0}", module.userTitle);
    // Looks at direct blockers only; whether a blocker is itself blocked makes no difference.
    return std::ranges::any_of(module.blockedBy, [this](const records::ModuleBlockedByInfo& entry) {
        const auto* blocker = GetModuleInfo(entry.id);
        // An unknown or inactive blocker is ignored, or the module would wait for something the
        // user cannot finish. In dev mode every known module is active, so there the inactive ones
        // block as well.
        if (!blocker || !IsActive(*blocker)) return false;
        Log.Debug("Blocked by: {0}", blocker->userTitle);
        const bool blocks = !CheckModuleCompleted(*blocker);
        Log.Debug(blocks ? "Blocked!" : "Not blocked");
        return blocks;
    });
}

bool ModulesController::IsPreTest(const ModuleInfo& module) const {
    return module.ModuleType == records::ModuleType::TEST && module.priority < 2;
}

// Fetched, not injected: the lesson runtime is injected with this controller.
bool ModulesController::WasEverComplete(const Lesson& lesson) const {
    return InjectionBinder->Get<ILessonController>()->CheckLessonWasEverComplete(lesson.Id);
}

const records::Lesson* ModulesController::FirstUncompleted(const ModuleInfo& module) const {
    // Takes the lessons in the order Load sorted them and does not skip hidden ones, so a hidden
    // lesson can be the one returned.
    const auto found = std::ranges::find_if(module.lessons, [this](auto& lesson) { return !WasEverComplete(lesson); });
    return found == module.lessons.end() ? nullptr : &*found;
}
}
