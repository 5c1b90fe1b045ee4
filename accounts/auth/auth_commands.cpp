#include "accounts/auth/auth_commands.h"

namespace accounts {

void LogOutCommand::Execute() {
    if (!AuthController->IsAuthenticated()) return;
    EventMap->MapOnce(AuthEvent::LogOutComplete, this, [run = Retain()] { run.Release(); });
    AuthController->LogOut();
}
}
