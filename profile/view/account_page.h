#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/async_resolver.h"
#include "ui/screens/screen_mediator.h"

namespace profile {

// The mediator of a page that shows the account, whose name and picture another device may change while the page is open.
template <class V> class AccountPageMediator : public ui::ScreenMediator<V> {
protected:
    Inject<accounts::IAuthController> AuthController{this};
    Inject<IAsyncResolver> AsyncResolver{this};

    virtual void ShowAccount() = 0;

    void FollowAccount() {
        constexpr double seconds = 25;
        this->EventMap->Map(accounts::AuthEvent::ProfileChanged, this, &AccountPageMediator::ShowAccount);
        ShowAccount();
        const auto ask = [this] { AuthController->RefreshProfile(); };
        this->EventMap->Map(accounts::UserDataEvent::Refreshed, this, ask); // the window has come back
        refresh = AsyncResolver->IntervalCall({this, ask}, seconds);
        ask();
    }

    void OnViewDisable() override {
        AsyncResolver->CancelCall(refresh);
        ui::ScreenMediator<V>::OnViewDisable();
    }

private:
    IAsyncResolver::CallId refresh = IAsyncResolver::DefaultCallId;
};
}
