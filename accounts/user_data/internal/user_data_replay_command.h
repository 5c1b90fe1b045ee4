#pragma once
#include "accounts/user_data/user_data_repository.h"
#include "framework/commands/command.h"

namespace accounts {

class UserDataReplayCommand final : public Command<> {
    Inject<IUserDataRepository> Repository{this};
    void Execute() override { Repository->Replay(); }
};
}
