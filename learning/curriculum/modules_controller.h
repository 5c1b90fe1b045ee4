#pragma once
#include "records/lessons/curriculum.h"

namespace learning {

using ModuleInfos = std::vector<const records::ModuleInfo*>;
using Lessons = std::vector<const records::Lesson*>;

// The signed-in user's curriculum. Modules come in the server's order, lessons in the order they are taken; what is handed
// out stays where it is until the next Load or Unload. In developer mode everything is visible and active.
class IModulesController {
public:
    virtual ~IModulesController() = default;

    // Sorts each module's lessons by priority and numbers them.
    virtual void Load(std::vector<records::ModuleInfo> modules) = 0;
    virtual void Unload() = 0;
    virtual bool IsLoaded() const = 0;
    virtual bool IsDevMode() const = 0;                                     // the user setting LessonsDevMode
    virtual const std::vector<records::ModuleInfo>& ModuleList() const = 0; // empty while not loaded

    // Starts fetching the pictures of the list into the media cache.
    virtual void LoadAssets() = 0;

    virtual ModuleInfos GetVisibleModules() const = 0; // active or coming soon
    virtual ModuleInfos GetListedModules() const = 0;  // the visible ones, but for that of the palace introduction
    virtual ModuleInfos GetActiveModules() const = 0;
    virtual ModuleInfos GetAvailableModules() const = 0; // active and not blocked
    virtual ModuleInfos GetModuleInfos(const std::vector<int>& ids) const = 0;
    virtual ModuleInfos GetModuleInfos(const std::vector<QString>& aliases) const = 0;
    virtual Lessons GetVisibleLessons() const = 0;
    virtual Lessons GetVisibleLessons(const records::ModuleInfo& module) const = 0;

    // Null when there is none.
    virtual const records::ModuleInfo* GetModuleInfo(int id) const = 0;
    virtual const records::ModuleInfo* GetFirstTestModule() const = 0;
    virtual const records::ModuleInfo* TryGetModuleByLesson(const records::Lesson& lesson) const = 0;
    // Of those that are active, unfinished and not blocked, the one with the lowest priority.
    virtual const records::ModuleInfo* TryGetNextAvailableModule(records::ModuleType type = records::ModuleType::REGULAR) const = 0;
    virtual const records::Lesson* TryGetNextLessonInModule(const records::Lesson& lesson) const = 0;
    virtual const records::Lesson* GetModuleFirstUncompletedLesson(const records::ModuleInfo& module) const = 0;

    virtual records::ModuleStatistics GetModuleStatistics(const records::ModuleInfo& module) const = 0;
    virtual bool CheckModuleBlocked(const records::ModuleInfo& module) const = 0;
    virtual bool CheckModuleCompleted(const records::ModuleInfo& module) const = 0;
    virtual bool IsPreTest(const records::ModuleInfo& module) const = 0;
};
}
