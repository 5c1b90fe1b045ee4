#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "learning/curriculum/lessons_states_controller.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "services/server/server_controller.h"

// For the chains that load and unload a user, and that delete an account. A failure changes nothing.
namespace learning {

class CurriculumLoadDataCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<ILessonController> LessonController{this};
    Inject<IModulesController> ModulesController{this};
    Inject<services::IServerController> ServerController{this};

    void Execute() override;
};

class CurriculumDataUnloadCommand final : public Command<> {
    Inject<ILessonController> LessonController{this};
    Inject<IModulesController> ModulesController{this};

    void Execute() override;
};

// Deletes the user's attempts on the server, then here.
class LessonsDataDeleteCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<ILessonController> LessonController{this};
    Inject<services::IServerController> ServerController{this};

    void Execute() override;
};

// Does not wait for the pictures.
class ModulesPreloadUIAssetsCommand final : public Command<> {
    Inject<IModulesController> ModulesController{this};
    void Execute() override { ModulesController->LoadAssets(); }
};

class LessonsStatesUnloadCommand final : public Command<> {
    Inject<ILessonsStatesController> LessonsStatesController{this};
    void Execute() override { LessonsStatesController->Unload(); }
};
}
