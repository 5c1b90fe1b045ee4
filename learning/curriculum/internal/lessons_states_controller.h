/*
 * Holds the changing state of modules and lessons in two maps keyed by id and hands it out through
 * pointers to const. Readers can still listen to a lesson state, because its OnUpdate is mutable,
 * while its data is written through the non-const pointers kept here.
 */
#pragma once
#include <map>
#include <set>
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "learning/curriculum/lessons_states_controller.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "services/settings/settings_controller.h"

namespace learning {

class LessonsStatesController final : public Object, public ILessonsStatesController {
    std::shared_ptr<const ModuleState> TryGetModuleState(int moduleId) const override;
    std::shared_ptr<const LessonState> TryGetLessonState(int lessonId) const override;
    void Unload() override;

    void PostConstruct() override;
    void OnSettingChanged(const services::SettingBase* setting);
    void Build();
    void RefreshAll();
    void RefreshLesson(const records::LessonAttempt& attempt);
    // Then those that it blocks, and theirs; none twice.
    void RefreshModule(const records::ModuleInfo& module, std::set<int>& refreshed);
    LessonData DataOf(const records::Lesson& lesson) const;
    ModuleData DataOf(const records::ModuleInfo& module) const;

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<ILessonController> LessonController{this};
    Inject<IModulesController> ModulesController{this};
    // A reader's shared pointer keeps its state alive even after the entry here is gone.
    std::map<int, std::shared_ptr<ModuleState>> moduleStates;
    std::map<int, std::shared_ptr<LessonState>> lessonStates;
    bool isBuilt = false;
    bool lessonsDevMode = false; // as the states have it
};
}
