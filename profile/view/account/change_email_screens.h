/*
 * Declares a view and a mediator for each of the two steps. The views read the fields and show
 * errors, while the mediators validate and talk to the auth controller. The steps share a single
 * value, the accepted address, which travels through a static member because each step has a
 * mediator of its own.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "engine_layer/logger.h"
#include "profile/view/profile_form.h"
#include "services/validation/validation_controller.h"

// Changing the address takes two screens: the new one, then the password.
namespace profile {

class ChangeEmailEmailScreenView final : public ProfileFormView {
public:
    void SetEmail(const QString& email) { inputFieldEmail->SetText(email); }
    // Trimmed, so blanks around the address neither count as a change nor reach the validation.
    QString GetInputEmail() const { return inputFieldEmail->Text().trimmed(); }
    void ShowErrorEmail(services::ValidationFailReason reason);
    void HideErrorEmail() { inputFieldEmail->HideError(); }

private:
    Widget<ui::InputFieldWithError> inputFieldEmail{this, "inputFieldEmail"};
    void PostConstruct() override;
};

class ChangeEmailEmailScreenMediator final : public ProfileFormMediator<ChangeEmailEmailScreenView> {
public:
    // Written only after validation has passed, and kept until the next accepted address replaces
    // it.
    inline static QString NewEmailAttempt; // for the second screen

private:
    Inject<accounts::IAuthController> AuthController{this};
    Inject<services::IValidationController> ValidationController{this};
    void OnViewEnable() override;
    // Any difference from the current email turns Save on; whether the address is valid is left to
    // OnSave.
    void OnEmailInputEndEdit() { View->SetSaveActive(View->GetInputEmail() != AuthController->User()->Email); }
    void OnSave();
};

class ChangeEmailPasswordScreenView final : public ProfileFormView {
public:
    void SetEmailInTheInstruction(const QString& email) { textEmail->SetText(email); }
    // Returned as typed, without trimming, since blanks can be part of a password.
    const QString& Password() const { return inputFieldPassword->Text(); }
    void ShowErrorPassword(AuthError error);
    void HideErrorPassword() { inputFieldPassword->HideError(); }

private:
    Widget<ui::InputFieldWithError> inputFieldPassword{this, "inputFieldPassword"};
    Widget<Label> textEmail{this, "textEmail"};
    void PostConstruct() override;
};

class ChangeEmailPasswordScreenMediator final : public ProfileFormMediator<ChangeEmailPasswordScreenView> {
    Logger Log{this, LogLevel::Debug};
    Inject<accounts::IAuthController> AuthController{this};
    Inject<services::IValidationController> ValidationController{this};

    void OnViewEnable() override;
    void OnSave();
    void OnReAuthenticated();
    void OnReAuthenticateFail(AuthError error, const std::exception_ptr&);
    void OnEmailUpdated();
    void OnUpdateEmailFail(AuthError error, const std::exception_ptr&);
    void OfferLogin(const QString& message, bool canCancel);
    // Copied once at construction, so the check, the update and the final message all speak of the
    // same address even if the static changes meanwhile.
    const QString newEmail = ChangeEmailEmailScreenMediator::NewEmailAttempt;
};
}
