/*
 * Carries out changes to the user's peg words and announces those that took effect. Each change
 * first checks that user data is loaded, then alters the list in that data, then dispatches an
 * event, so listeners find the new word in place.
 */
#include "profile/peg_list/internal/peg_list_controller.h"

namespace profile {

void PegListController::PostConstruct() {
    const auto onUserDataLoaded = [this] { Log.Debug("User data loaded"); };
    EventMap->Map(accounts::UserDataEvent::LoadSuccess, this, onUserDataLoaded);
    EventMap->Map(accounts::UserDataEvent::Unloaded, this, [this] { Log.Debug("User data unloaded"); });
    // The data may have been loaded before the mapping, and that event does not come again.
    if (IsLoaded()) onUserDataLoaded();
}

void PegListController::OverwriteWord(services::PegList peg, int index, const QString& word) {
    if (!IsLoaded()) return;
    // A refused word leaves the old one as it is; the event names the peg so that the right row
    // can react.
    if (!ValidationController->ValidatePegListWord(word)) return EventMap->Dispatch(PegListEvent::WordValidationError, peg, index);
    PegList()->OverrideWord(peg, index, word);
    EventMap->Dispatch(PegListEvent::WordChanged, peg, index);
}

void PegListController::ResetWord(services::PegList peg, int index) {
    // The check for loaded data must stay first, as PegList() is null without it. No event is sent
    // if there was nothing to reset.
    if (IsLoaded() && PegList()->TryResetWord(peg, index)) EventMap->Dispatch(PegListEvent::WordChanged, peg, index);
}

void PegListController::Reset(services::PegList peg) {
    if (IsLoaded() && PegList()->TryReset(peg)) EventMap->Dispatch(PegListEvent::ListReset, peg);
}
}
