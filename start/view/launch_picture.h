#pragma once
#include "framework/commands/command.h"

namespace start {

// Lies behind everything until the first screen is there. It is drawn before the app's context is made, so it has no view.
void showLaunchPicture();

class LaunchPictureLeaveCommand final : public Command<> {
    void Execute() override;
};
}
