/*
 * Changes the account's email in two steps. The first screen validates the new address and leaves
 * it in NewEmailAttempt; the second takes the password, signs in again and only then asks for the
 * update. The answers come back as auth events, and the loading state that OnSave turns on is
 * turned off on each path that ends the attempt. A successful change ends with an offer to log in
 * under the new address.
 */
#include "profile/view/account/change_email_screens.h"
#include "accounts/auth/auth_messages.h"
#include "ui/popups/generic_popup_data.h"

namespace profile {

void ChangeEmailEmailScreenView::PostConstruct() {
    BindField(*inputFieldEmail);
    ProfileFormView::PostConstruct();
}

void ChangeEmailEmailScreenView::ShowErrorEmail(services::ValidationFailReason reason) {
    using enum services::ValidationFailReason;
    // Only two reasons have words of their own; SameValue, for one, gives an empty text.
    inputFieldEmail->ShowError(reason == EmptyValue ? "Enter an email" : reason == InvalidFormat ? "Invalid email format" : "");
}

void ChangeEmailEmailScreenMediator::OnViewEnable() {
    EventMap->Map(*View, ProfileFormView::OnSave, this, &ChangeEmailEmailScreenMediator::OnSave);
    EventMap->Map(*View, ProfileFormView::OnEmailInputEndEdit, this, &ChangeEmailEmailScreenMediator::OnEmailInputEndEdit);
    View->SetEmail(AuthController->User()->Email);
    // The field starts with the current email, so there is nothing to save until
    // OnEmailInputEndEdit finds a different one.
    View->SetSaveActive(false);
}

void ChangeEmailEmailScreenMediator::OnSave() {
    if (auto check = ValidationController->ValidateEmail(AuthController->User()->Email, View->GetInputEmail()); !check)
        return View->ShowErrorEmail(check.reason);
    // Stored before the next screen is shown, because its mediator copies the value while it is
    // being constructed.
    NewEmailAttempt = View->GetInputEmail();
    View->HideErrorEmail();
    ScreensController->Show(ui::Screens::ChangeEmailPassword, ui::Transition::LeftToRight);
}

void ChangeEmailPasswordScreenView::PostConstruct() {
    BindField(*inputFieldPassword);
    ProfileFormView::PostConstruct();
}

void ChangeEmailPasswordScreenView::ShowErrorPassword(AuthError error) {
    // Any error but a missing password reads as a wrong one, so this is meant for refusals, which
    // the caller sorts out first.
    inputFieldPassword->ShowError(error == AuthError::MissingPassword ? "Password cannot be empty" : "Wrong password");
}

void ChangeEmailPasswordScreenMediator::OnViewEnable() {
    using accounts::AuthEvent;
    using Self = ChangeEmailPasswordScreenMediator;
    EventMap->Map(*View, ProfileFormView::OnSave, this, &Self::OnSave);
    EventMap->Map(AuthEvent::ReAuthenticateSuccess, this, &Self::OnReAuthenticated);
    EventMap->Map(AuthEvent::ReAuthenticateFail, this, &Self::OnReAuthenticateFail);
    EventMap->Map(AuthEvent::UpdateEmailSuccess, this, &Self::OnEmailUpdated);
    EventMap->Map(AuthEvent::UpdateEmailFail, this, &Self::OnUpdateEmailFail);
    View->SetEmailInTheInstruction(newEmail);
}

void ChangeEmailPasswordScreenMediator::OnSave() {
    View->SetLoadingState(true);
    // Signs in with the current email: the new one is not in force until UpdateEmail succeeds.
    AuthController->ReAuthenticate(accounts::AuthMethod::EmailPassword, AuthController->User()->Email, View->Password());
}

void ChangeEmailPasswordScreenMediator::OnReAuthenticated() {
    // The address is checked again just before it is sent. A failure here ends the attempt with a
    // log entry and no message to the user.
    if (!ValidationController->ValidateEmail(AuthController->User()->Email, newEmail)) {
        View->SetLoadingState(false);
        return Log.Warn(newEmail +
                        " is invalid. ChangeEmailEmail screen must not allow to open ChangeEmailPassword screen with incorrect email!");
    }
    View->HideErrorPassword();
    // The loading state stays on, since the attempt goes on until UpdateEmailSuccess or
    // UpdateEmailFail arrives.
    AuthController->UpdateEmail(accounts::AuthMethod::EmailPassword, newEmail);
}

void ChangeEmailPasswordScreenMediator::OnReAuthenticateFail(AuthError error, const std::exception_ptr&) {
    View->SetLoadingState(false);
    // A refusal belongs to the password field. Other failures say nothing about the password, so
    // the field's error is cleared and a popup tells of them.
    if (accounts::isRefusal(error)) return View->ShowErrorPassword(error);
    View->HideErrorPassword();
    PopupController->Open(ui::Popups::Generic, accounts::accountFailureMessage("Changing your email"));
}

void ChangeEmailPasswordScreenMediator::OnEmailUpdated() {
    View->SetLoadingState(false);
    OfferLogin("Operation requires you to login as " + newEmail + ".", false);
}

void ChangeEmailPasswordScreenMediator::OnUpdateEmailFail(AuthError error, const std::exception_ptr&) {
    using ui::GenericPopupData;
    View->SetLoadingState(false);
    // Taken before the general messages, because a new login can help here. The user may decline
    // it, unlike after a successful change.
    if (error == AuthError::RequiresRecentLogin) return OfferLogin("Operation requires you to re-login.", true);
    // With an address already in use the user stays on this screen once the popup closes; only the
    // general failure leads back to the settings.
    auto message = error == AuthError::EmailAlreadyInUse
                       ? GenericPopupData::New("This email is already in use", "Make sure you entered correct e-mail.")
                       : GenericPopupData::New("Something went wrong", "Try again later...").OnClose({this, [this](ui::GenericPopupButton) {
                                                                                                          ReturnToSettings();
                                                                                                      }});
    PopupController->Open(ui::Popups::Generic, message.SetYesLabel("Cancel"));
}

void ChangeEmailPasswordScreenMediator::OfferLogin(const QString& message, bool canCancel) {
    using enum ui::GenericPopupButton;
    auto answered = [this](ui::GenericPopupButton button) {
        // Logging out is what leads to the login. Any other answer leaves the session as it is.
        if (button == Yes) AuthController->LogOut();
    };
    auto offer = ui::GenericPopupData::New("Additional Action Needed", message);
    offer.SetButtons(canCancel ? Yes | No : Yes).SetYesLabel("Go to Login").SetNoLabel("Cancel").OnClose({this, answered});
    PopupController->Open(ui::Popups::Generic, offer);
}
}
