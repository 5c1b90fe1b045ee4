/*
 * Shows the popups that follow a failed link or a failed load of the linked user, and carries out
 * what the user chooses. A command that waits for an answer holds a run handle from Retain and
 * releases it when the popup has been dealt with. For an offer to give way, both the popup's close
 * and an app pause lead to Finish, and the first one there decides.
 */
#include "accounts/auth/internal/linking_commands.h"
#include "accounts/auth/auth_messages.h"
#include "engine_layer/app_controller.h"

namespace accounts {

void LinkedUserLoadFailCommand::Execute() {
    // The button is not looked at: however the popup is closed, the load is tried again.
    auto tryAgain = [this, run = Retain()](ui::GenericPopupButton) {
        EventMap->DispatchLater(LinkedUserEvent::Load);
        run.Release();
    };
    auto message = accountFailureMessage("Loading your account").SetOkLabel("Try Again").OnClose({this, tryAgain});
    PopupController->Open(ui::Popups::Generic, message, ui::PopupBehavior::OpenOnTop);
}

void AccountLinkFailCommand::Execute(AuthError reason, const AuthMethodBase* method) {
    if (reason == AuthError::Cancelled) return;
    // Returns before the reset below, because the linking credentials are still needed if the user
    // says yes.
    if (IAuthController::CheckIsDoubleLinkingError(reason)) return OfferToGiveWay(method == &AuthMethod::EmailPassword);
    AuthController->ResetLinkingCredentials();
    PopupController->Open(ui::Popups::Generic, accountFailureMessage("Account linking"), ui::PopupBehavior::OpenOnTop);
}

void AccountLinkFailCommand::OfferToGiveWay(bool withEmail) {
    run = Retain();
    EventMap->Map(::AppEvent::Pause, this, &AccountLinkFailCommand::OnAppPause);
    auto offer = ui::GenericPopupData::New(withEmail ? "Email account already in use" : "Account already in use",
                                           "If it’s your account please be aware that after signing in your guest progress will be "
                                           "erased and your original account’s progress will override it.");
    offer.SetButtons(ui::GenericPopupButton::Yes | ui::GenericPopupButton::No)
        .SetYesLabel("Delete guest progress and sign in")
        .SetYesLoses()
        .SetNoLabel(withEmail ? "I’ll use another email" : "I’ll use another account")
        .OnClose({this, &AccountLinkFailCommand::OnPopupClose});
    PopupController->Open(ui::Popups::Generic, offer, ui::PopupBehavior::OpenOnTop);
}

void AccountLinkFailCommand::OnPopupClose(ui::GenericPopupButton button) {
    Log.Debug("OnPopupClose: {0}", button);
    Finish(button == ui::GenericPopupButton::Yes);
}

void AccountLinkFailCommand::OnAppPause(bool paused) {
    Log.Debug("OnAppPause: {0}", paused);
    // If closing runs OnPopupClose, that call already finishes with a no, and the Finish below
    // finds nothing left to do. The offer is dropped whatever the value of paused.
    PopupController->Close(ui::Popups::Generic, true);
    Finish(false);
}

void AccountLinkFailCommand::Finish(bool deleteGuest) {
    // Taking the handle out makes the first outcome the only one; a second call gets an empty
    // handle and returns, so the guest cannot be deleted after a no.
    const RunHandle ending = std::exchange(run, {});
    if (!ending) return;
    EventMap->UnmapAll();
    // Yes deletes the guest and leaves the linking credentials alone; any other outcome keeps the
    // guest and resets them.
    if (deleteGuest)
        UserController->Delete(UserDeletionContext::Delete);
    else
        AuthController->ResetLinkingCredentials();
    ending.Release();
}
}
