#pragma once
#include "engine_layer/view.h"
#include "framework/commands/command.h"

namespace start {

// Lies behind everything until the first screen is there.
class LaunchPictureView final : public TorvikView {
    Inject<IEventMap> EventMap{this};
    void OnViewEnable() override;
};

class LaunchPictureShowCommand final : public Command<> {
    void Execute() override;
};
}
