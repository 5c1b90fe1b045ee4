#pragma once
#include <map>
#include <optional>
#include "records/auth_method_type.h"
#include "ui/screens/screen_view.h"
#include "ui/widgets/button_with_loading_state.h"
#include "ui/widgets/input_field_with_error.h"

namespace onboarding {

// What every account form has: the providers' buttons, the terms, a way back, and a state in which a request runs.
class AccountFormView : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnSignInApple{type<AccountFormView>, "OnSignInApple"};
    inline static constexpr Event<> OnSignInGoogle{type<AccountFormView>, "OnSignInGoogle"};
    inline static constexpr Event<> OnSignInFacebook{type<AccountFormView>, "OnSignInFacebook"};
    inline static constexpr Event<> OnTerms{type<AccountFormView>, "OnTerms"};

    void SetSignInWithAppleAvailable(bool available) { buttonSignInApple->SetActive(available); }
    void SetSignInWithFacebookAvailable(bool available) { buttonSignInFacebook->SetActive(available); }
    // The button of this method spins, and nothing takes touches.
    void SetLoadingState(records::AuthMethodType method) { SetLoading(method); }
    void SetNormalState() { SetLoading({}); }
    bool IsLoading() const { return overlay->IsActive(); }

protected:
    Widget<Button> buttonBack{this, "back"};

    // A subclass binds its own buttons, then calls this.
    void OnViewEnable() override;
    void OnViewDisable() override;
    void BindRequestButton(records::AuthMethodType method, ui::ButtonWithLoadingState& button, const Event<>& event);

private:
    Widget<ui::ButtonWithLoadingState> buttonSignInApple{this, "buttonSignInApple"};
    Widget<ui::ButtonWithLoadingState> buttonSignInGoogle{this, "buttonSignInGoogle"};
    Widget<ui::ButtonWithLoadingState> buttonSignInFacebook{this, "buttonSignInFacebook"};
    Widget<Button> buttonTerms{this, "buttonTerms"};
    Widget<Panel> overlay{this, "overlay"};

    void SetLoading(std::optional<records::AuthMethodType> method);
    std::map<records::AuthMethodType, ui::ButtonWithLoadingState*> requestButtons;
};

// One with an address.
class EmailFormView : public AccountFormView {
public:
    inline static constexpr Event<QString> OnEmailChanged{type<EmailFormView>, "OnEmailChanged"};
    QString GetEmail() const { return inputEmail->Text().trimmed(); }
    void SetEmail(const QString& email) { inputEmail->SetText(email); }
    void ShowEmailError(const QString& message) { inputEmail->ShowError(message); }
    void HideEmailError() { inputEmail->HideError(); }

protected:
    Widget<ui::InputFieldWithError> inputEmail{this, "inputEmail"};

    void OnViewEnable() override;
    // The form's main button; the enter key in its last field does the same.
    void BindSubmit(ui::ButtonWithLoadingState& button, const Event<>& event);
    void BindEnterKey(InputField& field, std::function<void()> action);
    virtual InputField& LastField() const { return inputEmail->Item(); }
};

// One with an address and a password.
class PasswordFormView : public EmailFormView {
public:
    const QString& Password() const { return inputPassword->Text(); }
    void ShowPasswordError(const QString& message) { inputPassword->ShowError(message); }
    void HidePasswordError() { inputPassword->HideError(); }
    void ShowError(const QString& message); // on both fields

protected:
    void OnViewEnable() override;

private:
    Widget<ui::InputFieldWithError> inputPassword{this, "inputPassword"};
    InputField& LastField() const override { return inputPassword->Item(); }
};
}
