#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/auth/good_news_command.h"
#include "accounts/user/user_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "ui/popups/generic_popup_data.h"

namespace accounts {

// After a link the server's user is fetched again.
struct LinkedUserEvent {
    inline static constexpr Event<> Load{type<LinkedUserEvent>, "Load"};
    inline static constexpr Event<std::exception_ptr> LoadFail{type<LinkedUserEvent>, "LoadFail"};
};

// The app cannot go on without that user, so the only way on is another try.
class LinkedUserLoadFailCommand final : public Command<> {
    Inject<IEventMap> EventMap{this};
    Inject<ui::IPopupController> PopupController{this};
    void Execute() override;
};

class CongratulateAccountLinkedCommand final : public GoodNewsCommand {
    void Execute() override { Tell("You are good to go!", "Progress is now saved to your account."); }
};

// Says why a link failed. When the credential has an account already, the guest may give way to that one.
class AccountLinkFailCommand final : public Command<AuthError, const AuthMethodBase*> {
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IAuthController> AuthController{this};
    Inject<IUserController> UserController{this};
    Inject<ui::IPopupController> PopupController{this};

    void Execute(AuthError reason, const AuthMethodBase* method) override;
    void OfferToGiveWay(bool withEmail);
    void OnPopupClose(ui::GenericPopupButton button);
    void OnAppPause(bool paused);
    void Finish(bool deleteGuest);
    RunHandle run; // until the outcome is applied
};
}
