/*
 * Commands that load, unload and delete a user's curriculum data. The two that ask the server keep
 * themselves open with a retained run held by the reply's callback, which ends in Fail or Release.
 * They touch the controllers only after a good reply, while unloading is local and done within
 * Execute.
 */
#include "learning/curriculum/curriculum_commands.h"
#include "services/server/server_commands.h"

namespace learning {

void CurriculumLoadDataCommand::Execute() {
    auto onReply = [this, run = Retain()](const services::CurriculumDataLoadServerCommand& request) {
        const auto& data = request.Response();
        // The record itself is checked, because a reply with status 200 may still bring none, as
        // with the body "null".
        if (!data) {
            const auto error = request.Failure("Curriculum data loading error. Result: " + request.ResponseRaw());
            Log.Error(error);
            return run.Fail(error);
        }
        Log.Debug("Raw content: {0}", request.ResponseRaw());
        ModulesController->Load(data->Modules); // first: whoever hears of the attempts looks at the modules
        LessonController->AddAttempts(data->Attempts);
        Log.Debug("Curriculum data loaded");
        run.Release();
    };
    Log.Debug("Loading curriculum data...");
    ServerController->Command<services::CurriculumDataLoadServerCommand>()->OnComplete({this, onReply}).Send();
}

void CurriculumDataUnloadCommand::Execute() {
    ModulesController->Unload();
    LessonController->ResetAttempts();
}

void LessonsDataDeleteCommand::Execute() {
    auto onReply = [this, run = Retain()](const services::LessonsDeleteDataCommand& request) {
        // Nothing is read from the reply but its success; the attempts kept here are dropped after
        // the server's.
        if (!request.IsSuccess()) {
            const std::runtime_error error("Cannot delete lessons data!");
            Log.Error(error);
            return run.Fail(error);
        }
        Log.Debug("OnComplete: Success");
        LessonController->ResetAttempts();
        run.Release();
    };
    Log.Debug("Execute");
    ServerController->Command<services::LessonsDeleteDataCommand>()->OnComplete({this, onReply}).Send();
}
}
