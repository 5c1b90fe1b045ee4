#pragma once
#include "services/server/server_command_http.h"

namespace services {

// The client of the app's own server. Needs the configuration; the commands are in server_commands.h.
//
//     ServerController->Command<LessonStartCommand>()->SetData({.lessonId = 7}).OnComplete({this, &Caller::OnStarted}).Send();
//     void OnStarted(const LessonStartCommand& command);
class IServerController {
public:
    virtual ~IServerController() = default;

    // A new one, not yet sent. Once sent, it runs to its end whether the caller keeps it or not.
    template <std::derived_from<ServerCommandHttpBase> T> std::shared_ptr<T> Command() {
        auto command = Make<T>();
        Adopt(command);
        command->AddHeader("Content-Type", "application/json; charset=utf-8");
        return command;
    }

protected:
    virtual void Adopt(const std::shared_ptr<ServerCommandHttpBase>& command) = 0;
};
}
