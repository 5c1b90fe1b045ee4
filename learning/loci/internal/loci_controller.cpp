#include "learning/loci/internal/loci_controller.h"

namespace learning {

// Two devices without a network can spend the same loci. What was bought stays, and what comes next is the user's own.
void LociController::AddLoci(int amount) {
    Log.Debug("AddLoci: {0}", amount);
    accounts::UserAccount& account = AccountController->LoadedAccount();
    account.LociAdd(amount + std::max(0, -account.Loci()));
    Dispatcher->Dispatch(LociEvent::Changed);
}

void LociController::DeductLoci(int amount) {
    if (!HasEnoughLoci(amount)) throw std::runtime_error("Not enough Loci");
    Log.Debug("WithdrawLoci: {0}", amount);
    AccountController->LoadedAccount().LociSpend(amount);
    Dispatcher->Dispatch(LociEvent::Changed);
}

void LociController::ResetLociSpent() {
    if (LociSpent() == 0) return;
    AccountController->LoadedAccount().ResetLociSpent();
    Log.Debug("Loci spent reset");
}
}
