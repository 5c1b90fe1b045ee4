#include "accounts/auth/follow_up_commands.h"
#include "ui/popups/generic_popup_data.h"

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
    using enum ui::GenericPopupButton;
    if (!AuthController->CheckVerificationAvailable())
        return Log.Debug("Verification unavailable for the current auth provider. Provider: {0}", AuthController->Method());
    Log.Debug("Showing verification suggestion...");
    auto closed = [this, run = Retain()](ui::GenericPopupButton button) {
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
