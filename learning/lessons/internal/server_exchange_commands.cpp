#include "learning/lessons/internal/server_exchange_commands.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine/scene/stage.h"
#include "learning/lessons/internal/step_screens.h"

namespace learning {

// A resume is answered so when the run is over. Asking for the next step then moves nothing, and brings the closing step.
static bool findsNoOpenRun(const services::ServerCommandHttpBase& resume) {
    return resume.Error() && resume.Error()->statusCode == services::ServerCommandErrorCode::NotFound;
}

template <class Request> void LessonStartOnServerCommand::Send(const RunHandle& run) {
    auto onReply = [this, run](const Request& request) {
        if constexpr (std::same_as<Request, services::LessonResumeCommand>) {
            // However it is refused: no lesson may be kept from beginning by that question.
            if (beginsIfNoneIsOpen && !request.Response() && !request.IsConnectionError()) return Send<services::LessonStartCommand>(run);
            if (!beginsIfNoneIsOpen && findsNoOpenRun(request)) return Send<services::LessonGetNextStepCommand>(run);
        }
        if (!request.Response()) {
            const auto failure = request.Failure("Failed to start lesson");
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
    Log.Debug(mode == LessonStartMode::Resume ? "Resuming lesson..." : "Starting lesson...");
    if (mode == LessonStartMode::Restart) return Send<services::LessonStartCommand>(Retain());
    // The server would begin anew, and the user may have left the lesson half done on another device.
    beginsIfNoneIsOpen = mode == LessonStartMode::Start;
    Send<services::LessonResumeCommand>(Retain());
}

void LessonStartOnServerCommand::Apply(const records::LessonStartResult& reply) {
    LessonController->UpdateAttempt(reply.attempt);
    LessonController->SetCurrentAttempt();
    LessonController->SetCurrentStep(reply.step);
    LessonController->UpdateLessonInterruptionInfo();
}

void LessonAnswerStepCommand::Execute(const records::LessonStepAnswerDto& answer) {
    const auto run = Retain();
    // The reply would be no news of the next user. No break: touches stay blocked until the answer succeeds or fails.
    EventMap->Map(accounts::UserDataEvent::Unloaded, this, [run] { run.Fail(std::runtime_error("The user has left")); });
    auto onReply = [this, run, answered = LessonController->CurrentStepRuntime()](const services::LessonAnswerCommand& request) {
        if (!request.Response()) {
            const auto& error = request.Error();
            return run.Fail(request.Failure(error ? error->message : "Failed to send answer"));
        }
        Log.Debug("Send answer success {0}", request.ResponseRaw());
        LessonController->UpdateAttempt(request.Response()->attempt);
        // A timer can send an answer while the lesson is being left.
        if (LessonController->CurrentStepRuntime() == answered) LessonController->RegisterAnswer();
        run.Release();
    };
    ServerController->Command<services::LessonAnswerCommand>()->SetData(answer).OnComplete({this, onReply}).Send();
}

template <class Request> void LessonNextStepCommand::Send(void (LessonNextStepCommand::*onReply)(const Request&)) {
    ServerController->Command<Request>()->SetData({LessonController->CurrentLesson()->Id}).OnComplete({this, onReply}).Send();
}

void LessonNextStepCommand::Execute() {
    waiting = Retain();
    EventMap->Map(LessonEvent::Quit, this, [this](auto&, auto) { OnRunLeft(); });
    EventMap->Map(LessonEvent::Restart, this, &LessonNextStepCommand::OnRunLeft);
    // The user may have gone on with the run on another device. Whoever closes it is the one to pay for it.
    const bool hasMoved = LessonController->CurrentLessonAttempt()->StepIndex != LessonController->CurrentStep()->Index;
    if (hasMoved || LessonController->CheckIsOnTheLastStep()) return Send(&LessonNextStepCommand::OnWhereItStands);
    Ask();
}

void LessonNextStepCommand::Ask() {
    ++asked;
    Send(&LessonNextStepCommand::OnReply);
}

// The server moves on each time it is asked, so after a failure asking again blindly would pass over a step.
void LessonNextStepCommand::OnReply(const services::LessonGetNextStepCommand& request) {
    if (!waiting) return;
    if (request.Response()) return Conclude(request, request.Response());
    failure = request.Failure("Failed to send answer");
    Send(&LessonNextStepCommand::OnWhereItStands);
}

void LessonNextStepCommand::OnWhereItStands(const services::LessonResumeCommand& request) {
    if (!waiting) return;
    const auto& reply = request.Response();
    if (!reply && !failure) failure = request.Failure("Failed to send answer");
    const bool hasNotMoved = reply && reply->step.Index == LessonController->CurrentStep()->Index;
    if (hasNotMoved && asked < 2) Rewards->NoteIfClosing();
    if ((hasNotMoved || findsNoOpenRun(request)) && asked < 2) return Ask();
    Conclude(request, hasNotMoved ? std::nullopt : reply);
}

void LessonNextStepCommand::Conclude(const services::ServerCommandHttpBase& request,
                                     const std::optional<records::LessonStepNextResult>& reply) {
    if (!reply) return std::exchange(waiting, {}).Fail(failure);
    Log.Debug("Get next lesson step success {0}", request.ResponseRaw());
    Stage::Guard("the next page", [&] { Controls->GetInstance(ScreenOf(reply->step.StepType)); }); // showing it fails, too
    Stage::Post(Callback<>(this, [this, next = *reply] { MoveTo(next); }));
}

const ui::ScreenBase& LessonNextStepCommand::ScreenOf(records::LessonStepType kind) const {
    if (kind != records::LessonStepType::SCORE) return GetStepScreen(kind);
    return GetResultScreen(ModulesController->GetModuleInfo(LessonController->CurrentLesson()->ModuleId));
}

void LessonNextStepCommand::MoveTo(const records::LessonStepNextResult& reply) {
    const auto run = std::exchange(waiting, {});
    if (!run) return;
    LessonController->UpdateAttempt(reply.attempt);
    LessonController->SetCurrentStep(reply.step);
    LessonController->UpdateLessonInterruptionInfo();
    run.Release();
}

void LessonNextStepCommand::OnRunLeft() {
    if (const auto run = std::exchange(waiting, {})) run.Break();
}

void LessonAttemptsRefreshCommand::Execute(bool isWanted, double patience) {
    if (!isWanted) return;
    waiting = Retain();
    AsyncResolver->DelayedCall({this, &LessonAttemptsRefreshCommand::Finish}, patience);
    EventMap->Map(accounts::UserDataEvent::Unloaded, this, &LessonAttemptsRefreshCommand::Finish); // it is no news of the next user
    auto onReply = [this](const services::CurriculumDataLoadServerCommand& request) {
        if (waiting && request.Response()) TakeOver(request.Response()->Attempts);
        Finish();
    };
    ServerController->Command<services::CurriculumDataLoadServerCommand>()->OnComplete({this, onReply}).Send();
}

void LessonAttemptsRefreshCommand::TakeOver(const std::vector<records::LessonAttempt>& attempts) {
    for (const auto& attempt : attempts) {
        const auto known = LessonController->GetAttempt(attempt.lessonId);
        if (!known || known->TimeUpdatedAt < attempt.TimeUpdatedAt) LessonController->UpdateAttempt(attempt);
    }
}

void LessonAttemptsRefreshCommand::Finish() {
    if (const auto run = std::exchange(waiting, {})) run.Release();
}
}
