/*
 * Sends the verification mail, records when it was sent, and marks an account as verified. The
 * sending command stops at the first condition that is not met, while the other two change the
 * loaded user data and then save it.
 */
#include "accounts/auth/internal/verification_commands.h"

namespace accounts {

void SendVerificationMessageCommand::Execute(bool ignoreIfUserNotNew) {
    if (!AuthController->CheckVerificationAvailable()) return Log.Debug("Verification unavailable");
    // With true, a user who is not new gets the mail as well.
    if (!ignoreIfUserNotNew && !AuthController->User()->IsNewUser) return Log.Debug("User is not new");
    if (qint64 seconds = 0; !AuthController->CheckVerificationMessageSendingAvailable(seconds))
        return Log.Debug("Verification message sending is on cooldown");
    Log.Debug("Sending verification message...");
    AuthController->SendVerificationMessage();
}

void UpdateUserVerificationDataCommand::Execute() {
    // Without loaded data there is no account to put the time on.
    if (!UserDataController->IsLoaded()) return;
    UserAccount& account = UserDataController->Data()->Account;
    account.UpdateLastVerificationMessageTimestamp();
    UserDataController->Save();
    Log.Debug("Verification message timestamp saved: {0}", account.LastVerificationMessageTimestamp());
}

void FinaliseUserVerificationCommand::Execute() {
    UserDataController->Data()->Account.SetVerified();
    UserDataController->Save();
    AuthController->RefreshAccessToken(true, true); // so that the token says it too
}
}
