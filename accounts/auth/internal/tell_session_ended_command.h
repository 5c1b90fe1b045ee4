#pragma once
#include "accounts/auth/internal/auth_session.h"
#include "engine_layer/async_resolver.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace accounts {

// Asks the user to sign in again, once no lesson, no palace and no other popup is in the way. Breaks when they have left or
// done so meanwhile.
class TellSessionEndedCommand final : public Command<> {
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<AuthSession> Session{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<ui::IScreensController> ScreensController{this};

    void Execute() override;
    void TellWhereTheyAre();
    void Tell();
    void End();
    RunHandle run;
};
}
