#include "accounts/user_data/user_data_commands.h"

namespace accounts {

void UserDataLoadCommand::Execute() {
    if (UserDataController->IsLoaded()) return Log.Debug("Player data already loaded");
    Log.Debug("Loading player data...");
    const RunHandle run = Retain();
    EventMap->Map(UserDataEvent::LoadSuccess, this, [this, run] {
        Log.Debug("Done");
        EventMap->UnmapAll();
        run.Release();
    });
    EventMap->Map(UserDataEvent::LoadFail, this, [this, run](const std::exception_ptr& error) {
        Log.Error(error);
        EventMap->UnmapAll();
        run.Fail(error);
    });
    UserDataController->Load();
}

void UserDataDeleteCommand::Execute() {
    const RunHandle run = Retain();
    EventMap->Map(UserDataEvent::DeleteSuccess, this, [this, run] {
        EventMap->UnmapAll();
        run.Release();
    });
    EventMap->Map(UserDataEvent::DeleteFail, this, [this, run](const std::exception_ptr& error) {
        EventMap->UnmapAll();
        run.Fail(error);
    });
    UserDataController->Delete();
}
}
