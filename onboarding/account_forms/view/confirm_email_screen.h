/*
 * Splits the wait for a verified address between a view, which only displays what it is told and
 * reports clicks, and a mediator, which holds the timing and the state of the requests. The
 * mediator asks the auth controller for mails and checks, and learns the results through auth
 * events rather than return values.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "engine_layer/update_controller.h"
#include "services/config/config_controller.h"
#include "ui/screens/screen_mediator.h"
#include "ui/widgets/button_with_loading_state.h"

namespace onboarding {

class ConfirmEmailScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnResendEmail{type<ConfirmEmailScreenView>, "OnResendEmail"};

    void SetInfoText(const QString& text) { textInfo->SetText(text); }
    // Separate from the spinner: SetResendEmailState changes the look of a running request, this
    // one whether clicks count.
    void SetResendEmailButtonEnabled(bool enabled) { buttonResendEmail->SetInteractable(enabled); }
    void SetResendEmailState(ui::ButtonState state) { buttonResendEmail->SetState(state); }
    void UpdateResendInTime(qint64 seconds);
    void SetErrorTextVisible(bool visible); // in place of the hint
    void SetErrorText(const QString& text) { textError->SetText(text); }
    // Makes the code readable before showing it. Like the overload above it only sets the text;
    // SetErrorTextVisible must follow.
    void SetErrorText(AuthError code);

private:
    Widget<ui::ButtonWithLoadingState> buttonResendEmail{this, "buttonResendEmail"};
    Widget<Button> buttonLater{this, "buttonLater"};
    Widget<Label> textInfo{this, "textInfo"}, textError{this, "textError"}, textComment{this, "textComment"};
    void PostConstruct() override;
};

// Sends the mail when it may, and asks again and again whether its link has been followed.
class ConfirmEmailScreenMediator final : public ui::ScreenMediator<ConfirmEmailScreenView> {
    Logger Log{this, LogLevel::Debug};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IUpdateController> UpdateController{this};
    Inject<accounts::IAuthController> AuthController{this};
    Inject<services::IConfigController> ConfigController{this};

    void OnViewEnable() override;
    void OnViewDisable() override;
    // Also called by OnVerifiedRefreshed, so leaving by hand and leaving after success take the
    // same way.
    void OnBack() override { ScreensController->Hide(ui::Screens::ConfirmEmail, ui::Transition::LeftToRight); }
    void OnResendEmail();
    void OnMessageSent();
    void OnMessageFail(AuthError code);
    void CheckVerified();
    void OnVerifiedRefreshed(bool verified);
    void SetCountdown(bool running);
    void OnUpdate(double);
    bool ShowTimeLeft(); // true when a mail may be sent

    // Renewed at each enable, and needed to cancel the poll on disable or success.
    IAsyncResolver::CallId refreshIntervalId = IAsyncResolver::DefaultCallId;
    // The first is true while a check is under way, the second while the error on display comes
    // from a failed check.
    bool checking = false, checkFailed = false;
    qint64 shownSecond = 0; // of the clock, when the countdown last looked
};
}
