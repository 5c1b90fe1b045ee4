/*
 * Sends the verification mail, counts down to the next one allowed, and polls until the address is
 * verified. Enabling the screen sends a mail at once if that is permitted, and otherwise starts
 * the countdown. The countdown runs on frame updates and the poll on an interval call; both are
 * stopped when the screen is disabled or the user turns out to be verified. Send failures and
 * check failures share one error text, and checkFailed remembers which kind is on display.
 */
#include "onboarding/account_forms/view/confirm_email_screen.h"
#include <QRegularExpression>
#include "engine/device/clock.h"
#include "services/utils/date_time_extensions.h"

namespace onboarding {

void ConfirmEmailScreenView::PostConstruct() {
    BindTorvikEvent(buttonResendEmail->onClick, OnResendEmail);
    BindTorvikEvent(buttonLater->OnClick, OnBack);
}

void ConfirmEmailScreenView::UpdateResendInTime(qint64 seconds) {
    using Time = services::DateTimeExtensions;
    const QString label = "Resend Confirmation Email";
    // At 0 or below the label stands alone; at 1 or more the remaining time follows it.
    buttonResendEmail->SetLabel(seconds < 1 ? label : label + " in " + Time::FormatSeconds(seconds, Time::SecondsFormat::Timer));
}

void ConfirmEmailScreenView::SetErrorTextVisible(bool visible) {
    textError->SetActive(visible);
    textComment->SetActive(!visible);
}

void ConfirmEmailScreenView::SetErrorText(AuthError code) {
    static const QRegularExpression failReasonRegex("([a-z])([A-Z])");
    // A space goes between a small letter and the capital after it, so UserNotFound becomes "User
    // Not Found".
    SetErrorText(Format("{0}", code).replace(failReasonRegex, "\\1 \\2"));
}

void ConfirmEmailScreenMediator::OnViewEnable() {
    using accounts::AuthEvent;
    using Self = ConfirmEmailScreenMediator;
    EventMap->Map(*View, ConfirmEmailScreenView::OnResendEmail, this, &Self::OnResendEmail);
    EventMap->Map(AuthEvent::VerificationMessageSent, this, &Self::OnMessageSent);
    EventMap->Map(AuthEvent::VerificationMessageFail, this, &Self::OnMessageFail);
    EventMap->Map(AuthEvent::UserVerifiedRefreshSuccess, this, &Self::OnVerifiedRefreshed);
    EventMap->Map(AuthEvent::UserVerifiedRefreshComplete, this, [this] { checking = false; });
    EventMap->Map(AuthEvent::UserVerifiedRefreshError, this, [this](const std::exception_ptr&) {
        checkFailed = true;
        View->SetErrorText("Failed to check email verification.");
        View->SetErrorTextVisible(true);
    });

    const QString email = AuthController->User()->Email.trimmed();
    View->SetInfoText("E-mail verification link has been sent to " + (email.isEmpty() ? "your email address" : email));
    // The button stays off in both branches below, until the countdown ends or a send fails.
    View->SetResendEmailButtonEnabled(false);
    const auto& features = ConfigController->Config().Features;
    if (ShowTimeLeft()) {
        // ShowTimeLeft has just written a label without a wait; this puts the full timeout there
        // while the mail is being sent.
        View->UpdateResendInTime(features.AuthVerificationResendTimeout);
        AuthController->SendVerificationMessage();
    } else {
        SetCountdown(true);
    }
    // A configured value of 0 or less still gives an interval of 1, so the checks never run
    // without a pause.
    refreshIntervalId = AsyncResolver->IntervalCall({this, &Self::CheckVerified}, std::max(1., features.AuthVerificationCheckTimeout));
}

void ConfirmEmailScreenMediator::OnViewDisable() {
    SetCountdown(false);
    AsyncResolver->CancelCall(refreshIntervalId);
    ScreenMediator::OnViewDisable();
}

void ConfirmEmailScreenMediator::OnResendEmail() {
    View->SetResendEmailState(ui::ButtonState::Loading);
    View->SetErrorTextVisible(false);
    AuthController->SendVerificationMessage();
}

void ConfirmEmailScreenMediator::OnMessageSent() {
    View->SetResendEmailState(ui::ButtonState::Normal);
    View->SetResendEmailButtonEnabled(false);
    View->SetErrorTextVisible(false);
    SetCountdown(true); // from the next frame on, when the time of sending has been noted
}

void ConfirmEmailScreenMediator::OnMessageFail(AuthError code) {
    View->SetResendEmailState(ui::ButtonState::Normal);
    View->SetResendEmailButtonEnabled(true);
    View->SetErrorText(code);
    View->SetErrorTextVisible(true);
    // The text now tells of the send, so the next answered check must not take it away.
    checkFailed = false;
    // If the controller does not allow another mail yet, the label has to count down again.
    if (!ShowTimeLeft()) SetCountdown(true);
}

// One question at a time, with a token that is still good however long the screen has stood.
void ConfirmEmailScreenMediator::CheckVerified() {
    // The flag goes up with the first call and comes down on UserVerifiedRefreshComplete; interval
    // calls in between return here.
    if (std::exchange(checking, true)) return;
    AuthController->GetAccessToken({this, [this](const QString&) { AuthController->RefreshUserVerifiedStatus(); }});
}

void ConfirmEmailScreenMediator::OnVerifiedRefreshed(bool verified) {
    Log.Debug("User verifications status refresh: {0}", verified);
    // The exchange comes first so that the flag is cleared in either case. An unverified answer
    // hides only the text of a failed check, while a verified one hides whatever is shown.
    if (std::exchange(checkFailed, false) || verified) View->SetErrorTextVisible(false);
    if (!verified) return;
    AsyncResolver->CancelCall(refreshIntervalId);
    SetCountdown(false);
    View->SetResendEmailState(ui::ButtonState::Normal);
    View->SetResendEmailButtonEnabled(false);
    View->UpdateResendInTime(0);
    OnBack(); // also while it still slides in
}

void ConfirmEmailScreenMediator::SetCountdown(bool running) {
    // Zero matches no current clock second, so the first frame after a start refreshes the label
    // at once.
    shownSecond = 0;
    // Unsubscribing first keeps a repeated start from leaving two subscriptions, and makes a stop
    // and a restart share one path.
    UpdateController->Unsubscribe({this, &ConfirmEmailScreenMediator::OnUpdate});
    if (running) UpdateController->SubscribeForUpdate({this, &ConfirmEmailScreenMediator::OnUpdate});
}

void ConfirmEmailScreenMediator::OnUpdate(double) {
    const qint64 now = Clock::Now().toSecsSinceEpoch();
    // Of some 60 frames within one second only the first gets past the comparison; the rest find
    // the second already stored. After that the countdown goes on until ShowTimeLeft reports that
    // a mail may be sent.
    if (std::exchange(shownSecond, now) == now || !ShowTimeLeft()) return;
    SetCountdown(false);
    View->SetResendEmailButtonEnabled(true);
}

// Not a mere query: it also rewrites the button's label with the seconds left, so callers that
// want another label must set it afterwards.
bool ConfirmEmailScreenMediator::ShowTimeLeft() {
    qint64 seconds = 0;
    const bool available = AuthController->CheckVerificationMessageSendingAvailable(seconds);
    Log.Debug("OnUpdate: {0} {1}", available, seconds);
    View->UpdateResendInTime(seconds);
    return available;
}
}
