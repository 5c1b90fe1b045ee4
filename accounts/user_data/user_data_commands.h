#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"

namespace accounts {

class UserDataLoadCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IUserDataController> UserDataController{this};
    Inject<IEventMap> EventMap{this};
    void Execute() override;
};

// Ends at once; the write goes on.
class UserDataTrySaveCommand final : public Command<> {
    Inject<IUserDataController> UserDataController{this};
    void Execute() override { UserDataController->Save(); }
};

class UserDataRefreshCommand final : public Command<> {
    Inject<IUserDataController> UserDataController{this};
    void Execute() override { UserDataController->Refresh(); }
};

class UserDataUnloadCommand final : public Command<> {
    Inject<IUserDataController> UserDataController{this};
    void Execute() override { UserDataController->Unload(); }
};

class UserDataDeleteCommand final : public Command<> {
    Inject<IUserDataController> UserDataController{this};
    Inject<IEventMap> EventMap{this};
    void Execute() override;
};

// For a user who stays although their document has been deleted.
class UserDataResumeSavingCommand final : public Command<> {
    Inject<IUserDataController> UserDataController{this};
    void Execute() override { UserDataController->ResumeSaving(); }
};
}
