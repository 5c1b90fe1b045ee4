/*
 * Declares the form for the display name and its mediator. The view trims the input and puts
 * validation reasons into words, while the mediator decides when Save is available and follows the
 * update to its end.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "profile/view/profile_form.h"
#include "services/validation/validation_controller.h"

namespace profile {

class PersonalInformationScreenView final : public ProfileFormView {
public:
    void SetName(const QString& name) { inputFieldName->SetText(name); }
    // Trimmed, so "Fox " counts as "Fox" and added blanks alone do not turn Save on.
    QString GetInputName() const { return inputFieldName->Text().trimmed(); }
    void ShowErrorMessage(services::ValidationFailReason reason) { inputFieldName->ShowError(ValidateFailReason(reason)); }
    void HideErrorMessage() { inputFieldName->HideError(); }

private:
    Widget<ui::InputFieldWithError> inputFieldName{this, "inputFieldName"};
    void PostConstruct() override;
    static QString ValidateFailReason(services::ValidationFailReason reason);
};

class PersonalInformationScreenMediator final : public ProfileFormMediator<PersonalInformationScreenView> {
    Inject<accounts::IAuthController> AuthController{this};
    void OnViewEnable() override;
    // Here the event comes from the name field. Typing the current name again turns Save off.
    void OnEmailInputEndEdit() { View->SetSaveActive(View->GetInputName() != AuthController->User()->DisplayName); }
    void OnSave();
    void OnSaved();
    void OnSaveFail();
    QString formerName; // while the new one is on its way
};
}
