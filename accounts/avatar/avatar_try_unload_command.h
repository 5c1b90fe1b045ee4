/*
 * Drops the avatar once a load has ended, well or not; a load still running is left alone.
 */
#pragma once
#include "accounts/avatar/avatar_controller.h"
#include "framework/commands/command.h"

namespace accounts {

class AvatarTryUnloadCommand final : public Command<> {
    Inject<IAvatarController> AvatarController{this};

    void Execute() override {
        if (AvatarController->IsLoaded()) AvatarController->Unload();
    }
};
}
