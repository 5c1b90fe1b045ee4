/*
 * Prepares each new command with the server's address and the token provider, and keeps it alive
 * while it runs.
 */
#include "services/server/internal/server_controller.h"
#include "engine/cloud/cloud.h"

namespace services {

void ServerController::Adopt(const std::shared_ptr<ServerCommandHttpBase>& command) {
    const auto& configured = ConfigController->Config().Environment.ServerUrl;
    // Fetched, not injected: whoever has the token may itself need this client.
    auto tokens = InjectionBinder->IsBound<IAccessTokenProvider>() ? InjectionBinder->Get<IAccessTokenProvider>() : nullptr;
    // A configured address that is empty or blank gives way to the cloud's.
    command->Setup(configured.trimmed().isEmpty() ? Cloud::Settings().serverUrl : configured, tokens);
    // Finished commands are let go here, when the next one comes.
    std::erase_if(commands, [](auto& earlier) { return earlier->IsComplete(); });
    commands.push_back(command);
}
}
