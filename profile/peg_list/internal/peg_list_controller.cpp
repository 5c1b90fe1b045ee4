#include "profile/peg_list/internal/peg_list_controller.h"

namespace profile {

void PegListController::OverwriteWord(services::PegList peg, int index, const QString& word) {
    if (!IsLoaded()) return;
    if (!ValidationController->ValidatePegListWord(word)) return Dispatcher->Dispatch(PegListEvent::WordValidationError, peg, index);
    PegList()->OverrideWord(peg, index, word);
    Dispatcher->Dispatch(PegListEvent::WordChanged, peg, index);
}

void PegListController::ResetWord(services::PegList peg, int index) {
    if (IsLoaded() && PegList()->TryResetWord(peg, index)) Dispatcher->Dispatch(PegListEvent::WordChanged, peg, index);
}

void PegListController::Reset(services::PegList peg) {
    if (IsLoaded() && PegList()->TryReset(peg)) Dispatcher->Dispatch(PegListEvent::ListReset, peg);
}
}
