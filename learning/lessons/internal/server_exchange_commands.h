#pragma once
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/internal/lesson_rewards.h"
#include "learning/lessons/lesson_controller.h"
#include "services/server/server_commands.h"
#include "ui/controls/controls_controller.h"

// Each asks the server and writes the reply into the runtime. Without a connection it fails with a NoInternetException.
namespace learning {

class LessonStartOnServerCommand final : public Command<LessonStartMode> {
    Logger Log{this, LogLevel::Warning};
    Inject<ILessonController> LessonController{this};
    Inject<services::IServerController> ServerController{this};
    bool beginsIfNoneIsOpen = false;

    void Execute(LessonStartMode mode) override;
    template <class Request> void Send(const RunHandle& run);
    void Apply(const records::LessonStartResult& reply);
};

class LessonAnswerStepCommand final : public Command<records::LessonStepAnswerDto> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<ILessonController> LessonController{this};
    Inject<services::IServerController> ServerController{this};

    void Execute(const records::LessonStepAnswerDto& answer) override;
};

// Breaks its chain when the user quits or restarts meanwhile: the step that comes then belongs to no run. The frame that hears the
// reply makes the step's page, and the next one goes on.
class LessonNextStepCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<ILessonController> LessonController{this};
    Inject<LessonRewards> Rewards{this};
    Inject<services::IServerController> ServerController{this};
    Inject<IModulesController> ModulesController{this};
    Inject<ui::UIControlsController> Controls{this};
    RunHandle waiting;          // empty once the run is left
    std::exception_ptr failure; // of the last request for the next step
    int asked = 0;

    void Execute() override;
    void Ask();
    template <class Request> void Send(void (LessonNextStepCommand::*onReply)(const Request&));
    void OnReply(const services::LessonGetNextStepCommand& request);
    void OnWhereItStands(const services::LessonResumeCommand& request);
    void Conclude(const services::ServerCommandHttpBase& request, const std::optional<records::LessonStepNextResult>& reply);
    const ui::ScreenBase& ScreenOf(records::LessonStepType kind) const;
    void MoveTo(const records::LessonStepNextResult& reply);
    void OnRunLeft();
};

// Takes over what other devices have done, also in the run that is under way here: its next step then asks where it stands.
// It never fails, and gives up after so many seconds: the next load does the same.
class LessonAttemptsRefreshCommand final : public Command<bool, double> {
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IEventMap> EventMap{this};
    Inject<ILessonController> LessonController{this};
    Inject<services::IServerController> ServerController{this};

    RunHandle waiting; // empty once it has ended

    void Execute(bool isWanted, double patience) override;
    void TakeOver(const std::vector<records::LessonAttempt>& attempts);
    void Finish();
};
}
