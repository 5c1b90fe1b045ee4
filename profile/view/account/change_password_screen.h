/*
 * Starts a password reset for the current account; no password is typed on this screen. Save turns
 * the loading state on and requests the reset, and ResetCredentialsComplete turns it off.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "profile/view/profile_form.h"

namespace profile {

class ChangePasswordScreenView final : public ProfileFormView {
public:
    void SetEmailInTheInstruction(const QString& email) { textEmail->SetText(email); }

private:
    Widget<Label> textEmail{this, "textEmail"};
};

// Asks for the mail with the link. The chains of AuthModule say how that went.
class ChangePasswordScreenMediator final : public ProfileFormMediator<ChangePasswordScreenView> {
    Inject<accounts::IAuthController> AuthController{this};

    void OnViewEnable() override {
        EventMap->Map(*View, ProfileFormView::OnSave, this, &ChangePasswordScreenMediator::OnChangePassword);
        EventMap->Map(accounts::AuthEvent::ResetCredentialsComplete, this, [this] { View->SetLoadingState(false); });
        View->SetEmailInTheInstruction(AuthController->User()->Email);
    }

    void OnChangePassword() {
        // Loading goes on before the request. The other way round, a completion that arrived
        // during the call would be overtaken and the screen would stay in its loading state.
        View->SetLoadingState(true);
        AuthController->ResetCredentials(accounts::AuthMethod::EmailPassword, AuthController->User()->Email);
    }
};
}
