#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/auth/auth_messages.h"
#include "engine_layer/platform_utils.h"
#include "onboarding/account_forms/view/account_form_view.h"
#include "onboarding/quiz/quiz_controller.h"
#include "services/config/config_controller.h"
#include "services/validation/validation_controller.h"
#include "ui/screens/screen_mediator.h"

namespace onboarding {

// The mediator of the account form V. It never hears of a success: the form stays loading until it is replaced.
template <class V> class AccountFormMediator : public ui::ScreenMediator<V> {
protected:
    using AuthMethod = accounts::AuthMethod;
    Inject<accounts::IAuthController> AuthController{this};
    Inject<services::IConfigController> ConfigController{this};

    // A subclass maps its own events, then calls this.
    void OnViewEnable() override {
        this->EventMap->Map(accounts::AuthEvent::LogInFail, this, &AccountFormMediator::OnLogInFail);
        this->EventMap->Map(accounts::AuthEvent::LogInError, this, &AccountFormMediator::OnLogInError);
        MapMethod(AccountFormView::OnSignInApple, AuthMethod::AppleId);
        MapMethod(AccountFormView::OnSignInGoogle, AuthMethod::GoogleSignIn);
        MapMethod(AccountFormView::OnSignInFacebook, AuthMethod::Facebook);
        this->EventMap->Map(*this->View, AccountFormView::OnTerms, this, &AccountFormMediator::OpenTerms);
        this->View->SetSignInWithAppleAvailable(AuthController->CheckMethodAvailable(AuthMethod::AppleId));
        this->View->SetSignInWithFacebookAvailable(AuthController->CheckMethodAvailable(AuthMethod::Facebook));
    }

    virtual void GoBack() = 0;
    virtual void Request(const AuthMethod& method) { AuthController->LogIn(method); }
    // An expected failure other than a cancel.
    virtual void ShowRefusal(AuthError, const accounts::AuthMethodBase&) { ShowFailure(); }
    virtual QString RequestName() const { return "Sign in"; }
    void ShowFailure() { this->PopupController->Open(ui::Popups::Generic, accounts::accountFailureMessage(RequestName())); }

    void MapMethod(const Event<>& event, const AuthMethod& method) {
        this->EventMap->Map(*this->View, event, this, [this, &method] {
            this->View->SetLoadingState(method.type);
            Request(method);
        });
    }

    void MapLink(const Event<>& event, const ui::Screen<>& to, ui::Transition transition) {
        this->EventMap->Map(*this->View, event, this, [this, &to, transition] { this->ScreensController->Show(to, transition); });
    }

    void ReturnTo(const ui::Screen<>& screen) {
        this->ScreensController->ClearHistory();
        this->ScreensController->Show(screen, ui::Transition::LeftToRight);
    }

private:
    // The back key gets past the overlay, and a request must not lose its form.
    void OnBack() final {
        if (!this->View->IsLoading()) GoBack();
    }

    void OnLogInFail(AuthError reason, const accounts::AuthMethodBase* method) {
        if (EndLoading() && reason != AuthError::Cancelled) ShowRefusal(reason, *method);
    }

    void OnLogInError(const std::exception_ptr& error, const accounts::AuthMethodBase*) {
        if (EndLoading()) this->PopupController->Open(ui::Popups::Generic, accounts::signInFailureMessage(error, RequestName()));
    }

    // False when the request was not this form's.
    bool EndLoading() {
        bool wasLoading = this->View->IsLoading();
        this->View->SetNormalState();
        return wasLoading;
    }

    void OpenTerms() { URLUtil::Open(ConfigController->Config().AppInfo.TermsOfUseLink); }
};

// Whoever goes from one form to another takes the address along that they have typed. It is not for the next user.
class TypedEmail final : public Object {
public:
    QString text;

private:
    void PostConstruct() override {
        EventMap->Map(accounts::AuthEvent::LogOutSuccess, this, [this] { text.clear(); });
    }
    Inject<IEventMap> EventMap{this};
};

// The same with the checks of the fields, and the address that the form before, or else the quiz, was told.
template <class V> class EmailFormMediator : public AccountFormMediator<V> {
protected:
    void OnViewEnable() override {
        this->View->SetEmail(Typed->text.isEmpty() ? QuizController->TryGetEmail().value_or(QString()) : Typed->text);
        this->EventMap->Map(*this->View, EmailFormView::OnEmailChanged, this, [this](const QString& text) { Typed->text = text; });
        AccountFormMediator<V>::OnViewEnable();
    }

    bool ValidateEmail() {
        services::Validation check = ValidationController->ValidateEmail(this->View->GetEmail());
        if (check)
            this->View->HideEmailError();
        else
            this->View->ShowEmailError(check.reason == services::ValidationFailReason::EmptyValue ? "Email can't be empty"
                                                                                                  : "Invalid email");
        return bool(check);
    }

    // Both fields, whatever the first one holds. Only a new password must keep the rule: another may have been set elsewhere.
    bool ValidateEmailAndPassword(bool passwordIsNew) {
        using enum services::ValidationFailReason;
        const bool emailIsValid = ValidateEmail();
        const auto fault = ValidationController->ValidatePassword(this->View->Password()).reason;
        const bool passwordIsValid = fault == None || (fault != EmptyValue && !passwordIsNew);
        if (passwordIsValid)
            this->View->HidePasswordError();
        else
            this->View->ShowPasswordError(fault == EmptyValue ? "Password can't be empty" : "Password is too weak");
        return emailIsValid && passwordIsValid;
    }

    void ShowCredentialsRefusal(AuthError reason) {
        if (reason == AuthError::EmailAlreadyInUse)
            this->View->ShowEmailError("An account with this email already exists");
        else
            ShowInvalidCredentials();
    }

    void ShowInvalidCredentials() { this->View->ShowError("Invalid email or password"); }

private:
    Inject<services::IValidationController> ValidationController{this};
    Inject<IQuizController> QuizController{this};
    Inject<TypedEmail> Typed{this};
};
}
