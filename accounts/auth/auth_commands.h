#pragma once
#include "accounts/auth/auth_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"

namespace accounts {

// Ends at once; what follows hangs on the three events of the silent sign-in.
class TryAuthenticateSilentlyCommand final : public Command<> {
    Inject<IAuthController> AuthController{this};
    void Execute() override { AuthController->LogInSilently(); }
};

// Names a guest "Guest", and a user without a name of their own after their address.
class SetUserNameIfEmpty final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IAuthController> AuthController{this};
    void Execute() override;
};

// Goes on when the log-out is over, however it went.
class LogOutCommand final : public Command<> {
    Inject<IAuthController> AuthController{this};
    Inject<IEventMap> EventMap{this};
    void Execute() override;
};
}
