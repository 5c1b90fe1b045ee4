#include "learning/lessons/internal/server_exchange_commands.h"
#include "app/no_internet_exception.h"

namespace learning {
namespace {

// For every request that brought no record, also when the server called it a success.
std::exception_ptr exchangeFailure(const app::ServerCommandHttpBase& request, const QString& message) {
    if (request.IsConnectionError()) return std::make_exception_ptr(app::NoInternetException());
    return std::make_exception_ptr(std::runtime_error(message.toStdString()));
}
}

template <class Request> void LessonStartOnServerCommand::Send() {
    auto onReply = [this, run = Retain()](const Request& request) {
        if (!request.Response()) {
            const auto failure = exchangeFailure(request, "Failed to start lesson");
            Log.Warn(failure);
            Log.Debug("Lesson start fail {0}", request.ResponseRaw());
            return run.Fail(failure);
        }
        Log.Debug("Lesson start success {0}", request.ResponseRaw());
        Apply(*request.Response());
        run.Release();
    };
    ServerController->Command<Request>()->SetData({LessonController->CurrentLesson()->Id}).OnComplete({this, onReply}).Send();
}

void LessonStartOnServerCommand::Execute(LessonStartMode mode) {
    if (!LessonController->IsInLesson()) return Log.Error("Lesson wasn't assigned");
    if (mode == LessonStartMode::Resume) {
        Log.Debug("Resuming lesson...");
        Send<app::LessonResumeCommand>();
    } else {
        Log.Debug("Starting lesson...");
        Send<app::LessonStartCommand>();
    }
}

void LessonStartOnServerCommand::Apply(const records::LessonStartResult& reply) {
    LessonController->UpdateAttempt(reply.attempt);
    LessonController->SetCurrentAttempt();
    LessonController->SetCurrentStep(reply.step, reply.step.DataRaw());
    LessonController->UpdateLessonInterruptionInfo();
}

void LessonAnswerStepCommand::Execute(const records::LessonStepAnswerDto& answer) {
    auto onReply = [this, run = Retain(), answered = LessonController->CurrentStepRuntime()](const app::LessonAnswerCommand& request) {
        if (!request.Response()) {
            const auto& error = request.Error();
            return run.Fail(exchangeFailure(request, error ? error->message : "Failed to send answer"));
        }
        Log.Debug("Send answer success {0}", request.ResponseRaw());
        LessonController->UpdateAttempt(request.Response()->attempt);
        // A timer can send an answer while the lesson is being left.
        if (LessonController->CurrentStepRuntime() == answered) LessonController->RegisterAnswer();
        run.Release();
    };
    ServerController->Command<app::LessonAnswerCommand>()->SetData(answer).OnComplete({this, onReply}).Send();
}

void LessonNextStepCommand::Execute() {
    waiting = Retain();
    EventMap->Map(LessonEvent::Quit, this, [this](auto&, auto) { OnRunLeft(); });
    EventMap->Map(LessonEvent::Restart, this, &LessonNextStepCommand::OnRunLeft);
    ServerController->Command<app::LessonGetNextStepCommand>()
        ->SetData({LessonController->CurrentLesson()->Id})
        .OnComplete({this, &LessonNextStepCommand::OnReply})
        .Send();
}

void LessonNextStepCommand::OnReply(const app::LessonGetNextStepCommand& request) {
    const auto run = std::exchange(waiting, {});
    if (!run) return;
    const auto& reply = request.Response();
    if (!reply) return run.Fail(exchangeFailure(request, "Failed to send answer"));
    Log.Debug("Get next lesson step success {0}", request.ResponseRaw());
    LessonController->UpdateAttempt(reply->attempt);
    LessonController->SetCurrentStep(reply->step, reply->step.DataRaw());
    LessonController->UpdateLessonInterruptionInfo();
    run.Release();
}

void LessonNextStepCommand::OnRunLeft() {
    if (const auto run = std::exchange(waiting, {})) run.Break();
}
}
