#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/auth/good_news_command.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "ui/screens/screens_controller.h"

// What the account has to say when a main screen appears.
namespace accounts {

// Finishes a verification whose link was followed while the app was closed.
class TryFinaliseVerificationOnAppStartCommand final : public GoodNewsCommand {
    Logger Log{this, LogLevel::Debug};
    Inject<IAuthController> AuthController{this};
    Inject<IUserDataController> UserDataController{this};
    void Execute() override;
};

// Offers to verify the address, unless its link has been followed meanwhile. Breaks when the user goes on to do so.
class SuggestEmailVerificationCommand final : public Command<> {
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IAuthController> AuthController{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<ui::IScreensController> ScreensController{this};
    void Execute() override;
    void Decide();
    void Suggest(const RunHandle& offering);
    RunHandle run; // until the offer is made
    bool wasOnMainScreen = false;
    IAsyncResolver::CallId patience = IAsyncResolver::DefaultCallId;
};
}
