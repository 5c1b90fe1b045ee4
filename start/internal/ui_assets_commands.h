#pragma once
#include "engine_layer/assets_controller.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"

namespace start {

struct UIAssets {
    inline static constexpr Event<> Reload{type<UIAssets>, "Reload"};

    // Whether this is the UI bundle, and nobody has called its load off.
    static bool IsFailure(const AssetBundleInfo::Ptr& bundle, const std::exception_ptr& error);
};

// Only starts the load.
class AssetsLoadUICommand final : public Command<> {
    Inject<IAssetsController> AssetsController{this};
    void Execute() override;
};

// Waits through any number of failed loads.
class WaitUIAssetsCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<IAssetsController> AssetsController{this};
    Inject<IEventMap> EventMap{this};
    void Execute() override;
};
}
