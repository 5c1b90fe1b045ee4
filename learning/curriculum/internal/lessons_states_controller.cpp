/*
 * Keeps one state object for each visible lesson and module, and works out its data from the
 * lesson and modules controllers. Loaded attempts rebuild the states, while a reset or a change of
 * developer mode refreshes them in place; both end in one Updated event. A single changed attempt
 * takes the narrow way instead: its lesson, then, if its completion changed, its module and those
 * blocked by it, with each state signalling for itself.
 */
#include "learning/curriculum/internal/lessons_states_controller.h"
#include <algorithm>
#include "services/settings/settings.h"

namespace learning {
namespace {

template <class State> std::shared_ptr<State> stateIn(const std::map<int, std::shared_ptr<State>>& states, int id) {
    const auto found = states.find(id);
    return found == states.end() ? nullptr : found->second;
}

float progressOf(const records::LessonAttempt* attempt) {
    if (!attempt) return 0;
    // Progress under way wins over an earlier completion: a lesson completed twice and now at step
    // 5 of 10 shows 0.5 and not 1.
    if (attempt->IsInProgress()) return float(attempt->StepIndex) / float(attempt->StepsCount);
    return attempt->WasEverComplete() ? 1 : 0;
}
}

void LessonsStatesController::PostConstruct() {
    EventMap->Map(LessonEvent::AttemptsLoaded, this, &LessonsStatesController::Build);
    EventMap->Map(LessonEvent::AttemptUpdated, this, &LessonsStatesController::RefreshLesson);
    EventMap->Map(LessonEvent::AttemptsReset, this, &LessonsStatesController::RefreshAll);
    EventMap->Map(services::SettingsEvent::Changed, this, &LessonsStatesController::OnSettingChanged);
}

std::shared_ptr<const ModuleState> LessonsStatesController::TryGetModuleState(int moduleId) const {
    return stateIn(moduleStates, moduleId);
}

std::shared_ptr<const LessonState> LessonsStatesController::TryGetLessonState(int lessonId) const {
    return stateIn(lessonStates, lessonId);
}

void LessonsStatesController::Unload() {
    moduleStates.clear();
    lessonStates.clear();
    isBuilt = false;
}

void LessonsStatesController::OnSettingChanged(const services::SettingBase* setting) {
    // The flag remembers the mode of the last refresh, so a setting written again with the same
    // value does not refresh everything.
    if (setting == &services::Settings::LessonsDevMode && ModulesController->IsDevMode() != lessonsDevMode) RefreshAll();
}

void LessonsStatesController::Build() {
    Unload();
    // Unload has just lowered the flag, and RefreshAll does nothing until it is raised again.
    isBuilt = true;
    RefreshAll();
}

// The states of what is no longer visible stay as they are.
void LessonsStatesController::RefreshAll() {
    // A reset or a setting that comes before the first load, or after Unload, must not bring
    // states to life.
    if (!isBuilt) return;
    lessonsDevMode = ModulesController->IsDevMode();
    for (const auto* module : ModulesController->GetVisibleModules()) {
        for (auto& lesson : module->lessons) {
            auto& state = lessonStates[lesson.Id];
            // An object already there is kept, so that those who hold it or listen to it stay
            // connected.
            if (!state) state = std::make_shared<LessonState>(module->id);
            state->UpdateLessonDataWithoutNotify(DataOf(lesson));
        }
        auto& state = moduleStates[module->id];
        if (!state) state = std::make_shared<ModuleState>();
        state->UpdateModuleDataWithoutNotify(DataOf(*module));
    }
    EventMap->Dispatch(LessonsStatesEvent::Updated);
}

void LessonsStatesController::RefreshLesson(const records::LessonAttempt& attempt) {
    const auto state = stateIn(lessonStates, attempt.lessonId);
    const auto* lesson = state ? LessonController->GetLesson(attempt.lessonId, state->moduleId) : nullptr;
    // A lesson without a state, for instance one that was not visible, has nothing to refresh.
    if (!lesson) return;
    const bool wasComplete = state->isComplete;
    state->UpdateLessonData(DataOf(*lesson));
    // A step forward, say from 3 to 4 of 10, concerns this lesson alone. A change of completion
    // also alters the module's counts and may open other lessons.
    if (state->isComplete == wasComplete) return;
    std::set<int> refreshed;
    RefreshModule(*ModulesController->GetModuleInfo(state->moduleId), refreshed);
}

void LessonsStatesController::RefreshModule(const records::ModuleInfo& module, std::set<int>& refreshed) {
    const auto moduleState = stateIn(moduleStates, module.id);
    // The set ends the walk where modules block each other in a circle: with 3 and 4 blocking one
    // another, 3 leads to 4, and the way back to 3 stops here. A module without a state ends it
    // too.
    if (!moduleState || !refreshed.insert(module.id).second) return;
    Log.Debug("RefreshModuleData: {0}", module.userTitle);
    for (auto& lesson : module.lessons)
        if (const auto state = stateIn(lessonStates, lesson.Id)) state->UpdateLessonData(DataOf(lesson));
    moduleState->UpdateModuleData(DataOf(module));
    // Goes on to the modules that name this one as a blocker, after its own data is up to date, so
    // signals spread outwards from the completed lesson.
    for (auto& other : ModulesController->ModuleList())
        if (std::ranges::count(other.blockedBy, module.id, &records::ModuleBlockedByInfo::id) > 0) RefreshModule(other, refreshed);
}

LessonData LessonsStatesController::DataOf(const records::Lesson& lesson) const {
    // Asked once for two fields, so the flag and the reason come from the same answer.
    const auto activity = LessonController->CheckLessonActive(lesson);
    return {.isComplete = LessonController->CheckLessonWasEverComplete(lesson.Id),
            .progress01 = progressOf(LessonController->GetAttempt(lesson).get()),
            .isNearestAvailable = LessonController->CheckLessonNearestAvailable(lesson),
            .isActive = bool(activity),
            .reason = activity.reason};
}

ModuleData LessonsStatesController::DataOf(const records::ModuleInfo& module) const {
    const auto statistics = ModulesController->GetModuleStatistics(module);
    return {.lociGained = statistics.lociGainedCount,
            .lociTotal = statistics.lociMaxCount,
            .lessonsComplete = statistics.lessonsCompletedCount,
            .lessonsTotal = statistics.lessonsMaxCount};
}
}
