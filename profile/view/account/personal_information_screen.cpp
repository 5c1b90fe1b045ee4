/*
 * Changes the display name through the auth controller and puts the old one back if the update
 * fails. OnSave remembers the former name, has the new one checked and then starts the update,
 * whose result comes as an event. The loading state doubles as the sign that this screen has a
 * save under way.
 */
#include "profile/view/account/personal_information_screen.h"
#include "accounts/auth/auth_messages.h"

namespace profile {

void PersonalInformationScreenView::PostConstruct() {
    BindField(*inputFieldName);
    ProfileFormView::PostConstruct();
}

QString PersonalInformationScreenView::ValidateFailReason(services::ValidationFailReason reason) {
    switch (reason) {
        case services::ValidationFailReason::None:
            return {};
        case services::ValidationFailReason::EmptyValue:
            return "Empty value not allowed";
        case services::ValidationFailReason::InvalidFormat:
            return "Invalid name";
        case services::ValidationFailReason::SameValue:
            return "New name should differ from your current name";
    }
    // Reached only by a value outside the cases above. A new reason needs a case of its own, or
    // showing it throws.
    throw std::out_of_range("reason");
}

void PersonalInformationScreenMediator::OnViewEnable() {
    using Self = PersonalInformationScreenMediator;
    EventMap->Map(*View, ProfileFormView::OnSave, this, &Self::OnSave);
    EventMap->Map(*View, ProfileFormView::OnEmailInputEndEdit, this, &Self::OnEmailInputEndEdit);
    EventMap->Map(accounts::AuthEvent::UpdateProfileSuccess, this, &Self::OnSaved);
    EventMap->Map(accounts::AuthEvent::UpdateProfileFail, this, [this](AuthError, const std::exception_ptr&) { OnSaveFail(); });
    View->SetName(AuthController->User()->DisplayName);
    View->SetSaveActive(false);
}

void PersonalInformationScreenMediator::OnSave() {
    // Has to be read before TryChangeProfileName, after which DisplayName may already be the new
    // name and the old one would be lost.
    formerName = AuthController->User()->DisplayName;
    // A refused name ends here with its reason in the field; no update is sent and loading is
    // never turned on.
    if (services::ValidationFailReason reason{}; !AuthController->TryChangeProfileName(View->GetInputName(), false, reason))
        return View->ShowErrorMessage(reason);
    View->HideErrorMessage();
    View->SetLoadingState(true);
    AuthController->UpdateProfile();
}

void PersonalInformationScreenMediator::OnSaved() {
    // An event that arrives while no save is under way here is ignored, as is a second one for the
    // same save, because the first turns loading off.
    if (!View->IsLoading()) return;
    View->SetLoadingState(false);
    auto message = ui::GenericPopupData::New("Your nickname has been changed!", View->GetInputName() + " sounds nice!");
    message.SetYesLabel("Go back").OnClose({this, [this](ui::GenericPopupButton) { ReturnToSettings(); }});
    PopupController->Open(ui::Popups::Generic, message);
}

void PersonalInformationScreenMediator::OnSaveFail() {
    if (!View->IsLoading()) return;
    View->SetLoadingState(false);
    // The account gets its former name back, but the field keeps what was typed, so Save is turned
    // on for another try.
    AuthController->RestoreProfileName(formerName);
    View->SetSaveActive(true);
    PopupController->Open(ui::Popups::Generic, accounts::accountFailureMessage("Changing your name"));
}
}
