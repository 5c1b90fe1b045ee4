#pragma once
#include "accounts/user/user_controller.h"
#include "engine/cloud/identity/identity.h"
#include "framework/commands/command.h"

namespace accounts {

// A guest's log-out deletes the account. This breaks that chain when a link that seemed to fail has gone through after all,
// and fails when the service cannot say.
class SpareLinkedAccountCommand final : public Command<UserDeletionContext> {
public:
    inline static constexpr Event<> Spared{type<SpareLinkedAccountCommand>, "Spared"}; // for the chain's break

private:
    Inject<IIdentity> Identity{this};
    void Execute(UserDeletionContext context) override;
};
}
