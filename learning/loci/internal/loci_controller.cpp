#include "learning/loci/internal/loci_controller.h"

namespace learning {

void LociController::AddLoci(int amount) {
    Log.Debug("AddLoci: {0}", amount);
    AccountController->LoadedAccount().LociAdd(amount);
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
