#pragma once
#include "app/server/server_commands.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "framework/engine_layer/logger.h"
#include "learning/lessons/lesson_controller.h"

// Each asks the server once and writes the reply into the runtime. Without a connection it fails with a NoInternetException.
namespace learning {

class LessonStartOnServerCommand final : public Command<LessonStartMode> {
    Logger Log{this, LogLevel::Warning};
    Inject<ILessonController> LessonController{this};
    Inject<app::IServerController> ServerController{this};

    void Execute(LessonStartMode mode) override;
    template <class Request> void Send();
    void Apply(const records::LessonStartResult& reply);
};

class LessonAnswerStepCommand final : public Command<records::LessonStepAnswerDto> {
    Logger Log{this, LogLevel::Warning};
    Inject<ILessonController> LessonController{this};
    Inject<app::IServerController> ServerController{this};

    void Execute(const records::LessonStepAnswerDto& answer) override;
};

// Breaks its chain when the user quits or restarts meanwhile: the step that comes then belongs to no run.
class LessonNextStepCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<ILessonController> LessonController{this};
    Inject<app::IServerController> ServerController{this};
    RunHandle waiting; // empty once the run is left

    void Execute() override;
    void OnReply(const app::LessonGetNextStepCommand& request);
    void OnRunLeft();
};
}
