#pragma once
#include "framework/commands/command.h"
#include "framework/engine_layer/view.h"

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
