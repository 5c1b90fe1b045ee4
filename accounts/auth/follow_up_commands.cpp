#include "accounts/auth/follow_up_commands.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/main_screens.h"

namespace accounts {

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
    // The session learns only when it asks that the link in the mail has been followed.
    const auto decide = [this, run = Retain(), wasOnMainScreen = ui::isOnMainScreen(*ScreensController)] {
        EventMap->UnmapAll();
        AsyncResolver->CancelCall(patience);
        const bool hasGoneOn = wasOnMainScreen && !ui::isOnMainScreen(*ScreensController); // into a lesson or a palace
        const bool isWelcome = !hasGoneOn && AuthController->IsAuthenticated() && AuthController->CheckVerificationAvailable();
        isWelcome ? Suggest(run) : run.Release();
    };
    EventMap->MapOnce(AuthEvent::UserVerifiedRefreshComplete, this, decide);
    patience = AsyncResolver->DelayedCall({this, decide}, 3);
    AuthController->RefreshUserVerifiedStatus();
}

void SuggestEmailVerificationCommand::Suggest(const RunHandle& run) {
    using enum ui::GenericPopupButton;
    Log.Debug("Showing verification suggestion...");
    auto closed = [this, run](ui::GenericPopupButton button) {
        if (button != Yes) return run.Release();
        ScreensController->Show(ui::Screens::ConfirmEmail, ui::Transition::RightToLeft, ui::ScreenBehavior::OpenOnTop);
        run.Break();
    };
    auto offer =
        ui::GenericPopupData::New("Confirm email address to verify your account", "Please take a moment to verify your email address.");
    offer.SetButtons(Yes | Cancel).SetYesLabel("Send Confirmation Email").SetCancelLabel("Maybe Later").OnClose({this, closed});
    PopupController->Open(ui::Popups::Generic, offer);
}
}
