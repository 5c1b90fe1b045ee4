/*
 * Decides whether the signed-in user can be sent a verification mail, sends it through the
 * session's processor and asks the service whether the address is verified. Sending passes two
 * gates: the account must have something to verify, and the time since the last mail must have run
 * out. Results go out as AuthEvents, not as return values.
 */
#include "accounts/auth/internal/email_verification.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine/device/clock.h"

namespace accounts {

bool EmailVerification::CheckVerificationAvailable() {
    const AuthUser* user = Session->User();
    if (!user) {
        Log.Error("Not authenticated");
        return false;
    }
    if (user->EmailVerified) {
        Log.Debug("User already verified");
        return false;
    }
    const AuthMethodBase* method = Session->Method();
    if (method == &AuthMethod::Facebook && user->Email.trimmed().isEmpty()) {
        Log.Debug("User signed in via Facebook but doesn't have an email address. There is nothing to verify.");
        return false;
    }
    // Of the methods, these two alone can be verified here; a guest or a Google user gets false
    // even with EmailVerified unset.
    bool available = method == &AuthMethod::EmailPassword || method == &AuthMethod::Facebook;
    Log.Debug("Verifications status: Method: {0} Available: {1}", method, available);
    return available;
}

bool EmailVerification::CheckVerificationMessageSendingAvailable(qint64& availableInSeconds) {
    // Zeroed first, so that callers can tell the two refusals apart: false with 0 means that there
    // is nothing to verify, false with a positive number means wait that long.
    availableInSeconds = 0;
    if (!CheckVerificationAvailable()) {
        Log.Error("Verification unavailable for current auth method. Method: {0}", Session->Method());
        return false;
    }
    const qint64 last = LastMessageTimestamp(), coolDown = ConfigController->Config().Features.AuthVerificationResendTimeout;
    // With the last mail at 1000, a timeout of 60 and the clock at 1045, 1000 + 60 - 1045 leaves
    // 15 seconds. A last time of 0 means no known mail and no wait.
    if (last > 0 && Clock::IsRecent(last, coolDown)) availableInSeconds = last + coolDown - Clock::Now().toSecsSinceEpoch();
    Log.Debug("Reverification message sending availability check complete: Available: {0}", availableInSeconds == 0);
    return availableInSeconds == 0;
}

void EmailVerification::SendVerificationMessage() {
    if (!Session->User()) return Log.Error("Not authenticated");
    if (qint64 seconds = 0; !CheckVerificationMessageSendingAvailable(seconds)) {
        Log.Error("Verification message sending unavailable");
        // A refusal is dispatched like a failed sending, so that whoever waits for an outcome gets
        // one. Without a user there is just the log entry.
        return EventMap->Dispatch(AuthEvent::VerificationMessageFail, AuthError::OperationNotAllowed);
    }
    Log.Debug("Verifying... Method: {0}", Session->Method());
    auto sent = [this] {
        Log.Debug("OnVerificationMessageSent");
        EventMap->Dispatch(AuthEvent::VerificationMessageSent);
    };
    auto failed = [this](AuthError reason, const std::exception_ptr&) {
        Log.Warn("OnVerificationMessageFail: {0}", reason);
        EventMap->Dispatch(AuthEvent::VerificationMessageFail, reason);
    };
    SessionProcessor().SendVerificationMessage({this, sent}, {this, failed});
}

void EmailVerification::RefreshUserVerifiedStatus() {
    if (!Session->User()) return Log.Debug("Not authenticated");
    EventMap->Dispatch(AuthEvent::UserVerifiedRefreshStart);
    // The id is copied when the question is asked, since Session may hold another user, or none,
    // when the answer comes.
    auto answered = [this, userId = Session->User()->UserId](bool verified) {
        Log.Debug("OnCheckUserVerifiedSuccess");
        const bool isVerified = verified && Session->IsOf(userId); // another may have signed in meanwhile
        // The flag is only ever raised here: a negative answer, or one meant for another user,
        // leaves it alone and is still reported as a successful refresh, with false.
        if (isVerified) Session->User()->EmailVerified = true;
        Finish(AuthEvent::UserVerifiedRefreshComplete, AuthEvent::UserVerifiedRefreshSuccess, isVerified);
    };
    auto failed = [this](AuthError, const std::exception_ptr& error) {
        Log.Error("OnCheckUserVerifiedError: {0}", error);
        Finish(AuthEvent::UserVerifiedRefreshComplete, AuthEvent::UserVerifiedRefreshError, error);
    };
    SessionProcessor().CheckUserVerified(*Session->User(), {this, answered}, {this, failed});
}

// The user's data need the session, so the session cannot ask for them when it is made.
qint64 EmailVerification::LastMessageTimestamp() {
    const UserData* data = InjectionBinder->Get<IUserDataController>()->Data();
    // Data that are not loaded yet count as no mail sent, so they do not hold up the sending.
    return data ? data->Account.LastVerificationMessageTimestamp() : 0;
}
}
