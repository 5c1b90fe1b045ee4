#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "learning/rate_app/rate_app_controller.h"
#include "ui/popups/popup_controller.h"

namespace learning {

class RateAppRewardPlayerNotifyCommand final : public Command<> {
    Inject<ui::IPopupController> PopupController{this};
    void Execute() override { PopupController->Open(ui::Popups::RateAppSuccess, ui::PopupBehavior::OpenOnTop); }
};

// A step of the app-enter flow that may hold it while a popup is open.
class RateAppFlowCommand : public Command<> {
protected:
    Logger Log{this, LogLevel::Debug};
    Inject<IRateAppController> RateAppController{this};
    void WaitUntilClosed(const ui::PopupBase& popup);

private:
    Inject<IEventMap> EventMap{this};
};

// Pays a reward that an earlier run did not get to.
class RateAppCheckPendingRewardCommand final : public RateAppFlowCommand {
    void Execute() override;
};

class RateAppTryShowPopupCommand final : public RateAppFlowCommand {
    Inject<ui::IPopupController> PopupController{this};
    void Execute() override;
};
}
