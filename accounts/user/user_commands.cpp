#include "accounts/user/user_commands.h"

namespace accounts {

void UserLogInCommand::Execute() {
    if (UserController->IsLoaded()) return Log.Debug("Profile already loaded");
    Log.Debug("Loading profile...");
    const RunHandle run = Retain();
    EventMap->Map(UserEvent::LogInSuccess, this, [this, run] {
        Log.Debug("Done");
        EventMap->UnmapAll();
        run.Release();
    });
    EventMap->Map(UserEvent::LogInFail, this, [this, run](const std::exception_ptr& error) {
        Log.Error(error);
        EventMap->UnmapAll();
        run.Fail(error);
    });
    UserController->LogIn(AppsFlyerController->GetAppsFlyerId(), CustomerIdController->CustomerId());
}
}
