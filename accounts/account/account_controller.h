#pragma once
#include "accounts/user_data/user_account.h"
#include "framework/core/event.h"

namespace accounts {

struct AccountEvent {
    inline static constexpr Event<UserProfileFrame> FrameChanged{type<AccountEvent>, "FrameChanged"};
};

// Hands out the account node to those who need no more of the user's data.
class IAccountController {
public:
    virtual ~IAccountController() = default;

    // There for every listener of UserDataEvent::LoadSuccess, and null for every listener of Unloaded.
    virtual UserAccount* Account() const = 0;
    bool IsLoaded() const { return Account(); }
    UserAccount& LoadedAccount() const { return IsLoaded() ? *Account() : throw std::logic_error("Account is not loaded"); }

    // Does not save. Ignored while no account is loaded.
    virtual void AddProfileFrame(UserProfileFrame frame, bool setAsCurrent) = 0;
};
}
