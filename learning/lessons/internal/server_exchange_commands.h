#pragma once
#include "app/server/server_commands.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "framework/engine_layer/logger.h"
#include "learning/lessons/lesson_controller.h"

// Each asks the server and writes the reply into the runtime. Without a connection it fails with a NoInternetException.
namespace learning {

class LessonStartOnServerCommand final : public Command<LessonStartMode> {
    Logger Log{this, LogLevel::Warning};
    Inject<ILessonController> LessonController{this};
    Inject<app::IServerController> ServerController{this};

    void Execute(LessonStartMode mode) override;
    template <class Request> void Send(const RunHandle& run);
    bool HasMissedItsEnd(const app::ServerCommandHttpBase& refused) const;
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

    bool hasLostAReply = false;
    void Execute() override;
    template <class Request> void Send(void (LessonNextStepCommand::*onReply)(const Request&));
    void OnReply(const app::LessonGetNextStepCommand& request);
    void OnWhereItStands(const app::LessonResumeCommand& request);
    void Conclude(const app::ServerCommandHttpBase& request, const std::optional<records::LessonStepNextResult>& reply);
    void OnRunLeft();
};
}
