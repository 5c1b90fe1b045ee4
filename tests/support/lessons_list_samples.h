/*
 * Starts an idle root on storage in a given folder and fills it with modules, lessons and
 * attempts. startWithSettings comes first, since loadCurriculum needs the controllers of the
 * running root. In between, moduleOf and completed only build records and touch nothing that is
 * running.
 */
#pragma once
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "services/config/config_controller.h"
#include "services/notifications/notifications_controller.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "tests/support/template_samples.h"

// For the test and the measures of the lessons list: the app without a server, on a curriculum that is made up.
namespace start::lessons_list {

constexpr int palaceIntroId = 99;

template <class... MoreModules> void startWithSettings(const QDir& folder) {
    Storage::SetFolders({.data = folder.filePath("data"), .resources = folder.filePath("resources")});
    // Both files are in place before the root starts and the configuration loads, so the loading
    // finds them.
    Storage::Write(folder.filePath("resources/vantrel-config-settings"), "{}");
    // The number is joined in as text, and the last part reads {"i": {"m": 99}}.
    Storage::Write(folder.filePath("resources/config"),
                   R"({"q": {"m": 5, "r": 600}, "m": {"i": {"m": )" + QByteArray::number(palaceIntroId) + "}}}");
    template_samples::startIdleRoot<MoreModules...>();
    Corvane::Get<services::IConfigController>()->Load();
    const auto settings = Corvane::Get<services::ISettingsController>();
    settings->Initialize(services::Settings::All);
    settings->LoadDeviceSettings();
    settings->LoadUserSettings("1");
    Corvane::Get<services::INotificationsController>()->Initialize(services::NotificationsSettings::DelayAuthorization);
}

// Module 3, "Topic 3", has the lessons 301 ("Unit 3.1"), 302, …, one for each bonus.
inline records::ModuleInfo moduleOf(int id, const std::vector<int>& bonuses, records::ModuleType type = {}) {
    records::ModuleInfo module{.id = id, .title = "m", .userTitle = QString("Topic %1").arg(id), .priority = id, .ModuleType = type};
    for (int bonus : bonuses) {
        // Counted before the lesson is added, so the first is 1. For module 3, two bonuses give
        // the lessons 301 and 302, and an empty list gives a module without lessons. A module has
        // room for 100: the next one would be 401, the id of module 4's first lesson.
        const int number = int(module.lessons.size()) + 1;
        const auto title = QString("Unit %1.%2").arg(id).arg(number);
        module.lessons.push_back({.Id = id * 100 + number, .UserTitle = title, .Priority = number, .ModuleId = id, .LociBonus = bonus});
    }
    return module;
}

// Takes the whole id, as 301, and not the number within the module.
inline records::LessonAttempt completed(int lessonId) {
    return {.lessonId = lessonId, .StepIndex = 10, .StepsCount = 10, .StartedTimes = 1, .CompletedTimes = 1, .Version = 1};
}

inline void loadCurriculum(std::vector<records::ModuleInfo> modules, const std::vector<records::LessonAttempt>& attempts) {
    Corvane::Get<learning::IModulesController>()->Load(std::move(modules));
    Corvane::Get<learning::ILessonController>()->AddAttempts(attempts);
}
}
