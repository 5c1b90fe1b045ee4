/*
 * Declares the controller that holds the curriculum and derives its answers from a few helpers:
 * Where filters the modules by a test, IsActive joins status and dev mode, and FirstUncompleted
 * decides what completion means. The overrides are private here, so callers reach them through
 * IModulesController.
 */
#pragma once
#include <functional>
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "learning/curriculum/modules_controller.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"
#include "services/storage/storage_controller.h"

namespace learning {

// Keeps no progress of its own, so every answer follows the latest attempts.
class ModulesController final : public Object, public IModulesController {
    using Lesson = records::Lesson;
    using ModuleInfo = records::ModuleInfo;
    using ModuleTest = std::function<bool(const ModuleInfo&)>;

    // Replaces the whole list, which invalidates the module and lesson pointers given out before;
    // Unload does the same.
    void Load(std::vector<ModuleInfo> loaded) override;
    void Unload() override;
    bool IsLoaded() const override { return isLoaded; }
    bool IsDevMode() const override;
    // The live vector, not a copy: what the reference shows changes with Load and Unload.
    const std::vector<ModuleInfo>& ModuleList() const override { return modules; }

    void LoadAssets() override;

    ModuleInfos GetVisibleModules() const override;
    ModuleInfos GetListedModules() const override;
    ModuleInfos GetActiveModules() const override;
    ModuleInfos GetAvailableModules() const override;
    ModuleInfos GetModuleInfos(const std::vector<int>& ids) const override;
    ModuleInfos GetModuleInfos(const std::vector<QString>& aliases) const override;
    Lessons GetVisibleLessons() const override;
    Lessons GetVisibleLessons(const ModuleInfo& module) const override;

    const ModuleInfo* GetModuleInfo(int id) const override;
    const ModuleInfo* GetFirstTestModule() const override;
    // Goes by the module id stored in the lesson, so a copy of a lesson will do. Null when no
    // loaded module has that id.
    const ModuleInfo* TryGetModuleByLesson(const Lesson& lesson) const override { return GetModuleInfo(lesson.ModuleId); }
    const ModuleInfo* TryGetNextAvailableModule(records::ModuleType type) const override;
    const Lesson* TryGetNextLessonInModule(const Lesson& lesson) const override;
    const Lesson* GetModuleFirstUncompletedLesson(const ModuleInfo& module) const override;

    records::ModuleStatistics GetModuleStatistics(const ModuleInfo& module) const override;
    bool CheckModuleBlocked(const ModuleInfo& module) const override;
    // Also true for a module without lessons, which therefore blocks nothing.
    bool CheckModuleCompleted(const ModuleInfo& module) const override { return !FirstUncompleted(module); }
    bool IsPreTest(const ModuleInfo& module) const override;

    ModuleInfos Where(const ModuleTest& test) const;
    bool IsActive(const ModuleInfo& module) const;
    bool WasEverComplete(const Lesson& lesson) const;
    const Lesson* FirstUncompleted(const ModuleInfo& module) const;

    Logger Log{this, LogLevel::Warning};
    Inject<services::IConfigController> ConfigController{this};
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<services::ISettingsController> SettingsController{this};
    Inject<services::IStorageController> StorageController{this};
    std::vector<ModuleInfo> modules;
    // Kept apart from the vector, since a loaded curriculum may be empty.
    bool isLoaded = false;
};
}
