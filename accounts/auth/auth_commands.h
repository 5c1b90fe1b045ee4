#pragma once
#include "accounts/auth/auth_controller.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"

namespace accounts {

// Ends at once; what follows hangs on the three events of the silent sign-in.
class TryAuthenticateSilentlyCommand final : public Command<> {
    Inject<IAuthController> AuthController{this};
    void Execute() override { AuthController->LogInSilently(); }
};

// Goes on when the log-out is over, however it went.
class LogOutCommand final : public Command<> {
    Inject<IAuthController> AuthController{this};
    Inject<IEventMap> EventMap{this};
    void Execute() override;
};
}
