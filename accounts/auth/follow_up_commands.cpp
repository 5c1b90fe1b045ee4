/*
 * Finishes an e-mail verification when the app starts, and offers one to a user who has yet to
 * confirm the address. The first command compares the session with the loaded data and is done at
 * once. The second keeps its run open across a refresh, open popups and the user's answer, so each
 * way out has to end that run by Release or Break, or the sequence behind it stands still.
 */
#include "accounts/auth/follow_up_commands.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/main_screens.h"

namespace accounts {

// Makes up for a verification that the session knows of but the user data does not. The last check
// leaves out accounts that were never sent a mail, so nobody is thanked for a link they did not
// get.
void TryFinaliseVerificationOnAppStartCommand::Execute() {
    if (!AuthController->IsAuthenticated() || !UserDataController->IsLoaded())
        return Log.Error("User is not authenticated or user data is not loaded");
    UserAccount& account = UserDataController->Data()->Account;
    if (account.Verified()) return Log.Debug("User already verified");
    if (!AuthController->User()->EmailVerified) return Log.Debug("Auth user not verified");
    if (account.LastVerificationMessageTimestamp() <= 0) return Log.Debug("Verification message was never sent");
    account.SetVerified();
    UserDataController->Save();
    ThankForVerifying();
}

void SuggestEmailVerificationCommand::Execute() {
    if (!AuthController->CheckVerificationAvailable())
        return Log.Debug("Verification unavailable for the current auth provider. Provider: {0}", AuthController->Method());
    run = Retain();
    wasOnMainScreen = ui::isOnMainScreen(*ScreensController);
    // The session learns only when it asks that the link in the mail has been followed.
    EventMap->MapOnce(AuthEvent::UserVerifiedRefreshComplete, this, &SuggestEmailVerificationCommand::Decide);
    // Whichever comes first, the end of the refresh or these three seconds, calls Decide, which
    // drops the other. Both are set up before the request, so that a quick answer is not missed.
    patience = AsyncResolver->DelayedCall({this, &SuggestEmailVerificationCommand::Decide}, 3);
    AuthController->RefreshUserVerifiedStatus();
}

// A popup may lead into a lesson or a palace. In the frame after it, whoever has gone there is on the way.
void SuggestEmailVerificationCommand::Decide() {
    EventMap->UnmapAll();
    AsyncResolver->CancelCall(patience);
    const bool isDue = AuthController->IsAuthenticated() && AuthController->CheckVerificationAvailable();
    // An open popup puts the decision off. Decide then starts again from the top, because the user
    // may have logged out or been verified in the meantime.
    if (isDue && PopupController->HasOpenPopups())
        return EventMap->Map(ui::PopupEvent::Closed, this, [this](const ui::PopupBase*) {
            AsyncResolver->Resolve({this, &SuggestEmailVerificationCommand::Decide}, true);
        });
    // Counts only for someone who was on a main screen in Execute; a command begun elsewhere makes
    // its offer whatever screen is on top.
    const bool hasGoneOn = wasOnMainScreen && !ui::isMainScreenOnTop(*ScreensController);
    // With an offer, the run passes to the callback of the popup; without one it ends here.
    isDue && !hasGoneOn ? Suggest(std::exchange(run, {})) : run.Release();
}

void SuggestEmailVerificationCommand::Suggest(const RunHandle& offering) {
    using enum ui::GenericPopupButton;
    Log.Debug("Showing verification suggestion...");
    // The copied handle keeps the run open until the popup closes. Any answer but Yes lets the
    // sequence go on, while Yes breaks it, so that nothing further comes up over ConfirmEmail.
    auto closed = [this, offering](ui::GenericPopupButton button) {
        if (button != Yes) return offering.Release();
        ScreensController->Show(ui::Screens::ConfirmEmail, ui::Transition::RightToLeft, ui::ScreenBehavior::OpenOnTop);
        offering.Break();
    };
    auto offer =
        ui::GenericPopupData::New("Confirm email address to verify your account", "Please take a moment to verify your email address.");
    offer.SetButtons(Yes | Cancel).SetYesLabel("Send Confirmation Email").SetCancelLabel("Maybe Later").OnClose({this, closed});
    PopupController->Open(ui::Popups::Generic, offer);
}
}
