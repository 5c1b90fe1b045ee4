/*
 * Lets steps of the app-enter flow pay an outstanding reward or offer the rating popup, each
 * holding the flow through Retain() until its popup closes.
 */
#include "learning/rate_app/rate_app_commands.h"

namespace learning {

void RateAppFlowCommand::WaitUntilClosed(const ui::PopupBase& popup) {
    EventMap->Map(ui::PopupEvent::Closed, this, [this, &popup, run = Retain()](const ui::PopupBase* closed) {
        if (closed != &popup) return;
        Log.Debug("Popup closed");
        EventMap->UnmapAll();
        run.Release();
    });
}

void RateAppCheckPendingRewardCommand::Execute() {
    if (RateAppController->TryReward(false)) WaitUntilClosed(ui::Popups::RateAppSuccess);
}

void RateAppTryShowPopupCommand::Execute() {
    if (!RateAppController->CheckPopupAvailable(RateAppContext::AppStart)) return Log.Debug("Rate App popup unavailable on app start");
    // Subscribes before opening, so the close cannot come before there is a listener.
    WaitUntilClosed(ui::Popups::RateAppPopup);
    PopupController->Open(ui::Popups::RateAppPopup, RateAppContext::AppStart);
}
}
