#pragma once
#include "accounts/account/account_controller.h"
#include "accounts/user_data/user_data_controller.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"

namespace accounts {

// Keeps no node of its own, so it is never behind the document, in whichever order its events are heard.
class AccountController final : public Object, public IAccountController {
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IUserDataController> UserDataController{this};

    UserAccount* Account() const override;
    void AddProfileFrame(UserProfileFrame frame, bool setAsCurrent) override;
};
}
