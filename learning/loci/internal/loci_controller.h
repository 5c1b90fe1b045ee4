/*
 * Keeps no balance of its own: each call goes to the account loaded at that moment, so a change of
 * user needs no reset here.
 */
#pragma once
#include <algorithm>
#include "accounts/account/account_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "learning/loci/loci_controller.h"

namespace learning {

class LociController final : public Object, public ILociController {
public:
    /* The stored balance can be negative; a stored -5 reads as 0. */
    int Loci() const override { return std::max(0, AccountController->LoadedAccount().Loci()); }
    int LociSpent() const override { return AccountController->LoadedAccount().LociSpent(); }
    void AddLoci(int amount) override;
    void DeductLoci(int amount) override;
    void ResetLociSpent() override;

private:
    Logger Log{this, LogLevel::Debug};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<accounts::IAccountController> AccountController{this};
};
}
