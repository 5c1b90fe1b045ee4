/*
 * Binds the widgets of the account forms to events and switches a form between normal and loading.
 * Each class in the chain adds its own bindings in OnViewEnable and then calls its base, which
 * ends by setting the normal state. The buttons that start a request are kept in one map, so a
 * single loop can show which of them is running. Disabling drops the bindings, and the next enable
 * makes them anew.
 */
#include "onboarding/account_forms/view/account_form_view.h"

namespace onboarding {

void AccountFormView::OnViewEnable() {
    BindRequestButton(records::AuthMethodType::AppleId, *buttonSignInApple, OnSignInApple);
    BindRequestButton(records::AuthMethodType::GoogleSignIn, *buttonSignInGoogle, OnSignInGoogle);
    BindRequestButton(records::AuthMethodType::Facebook, *buttonSignInFacebook, OnSignInFacebook);
    BindTorvikEvent(buttonTerms->OnClick, OnTerms);
    BindTorvikEvent(buttonBack->OnClick, OnBack);
    SetNormalState();
}

void AccountFormView::OnViewDisable() { UnbindAllTorvikEvents(); }

void AccountFormView::BindRequestButton(records::AuthMethodType method, ui::ButtonWithLoadingState& button, const Event<>& event) {
    // SetLoading reaches only the buttons entered here, so a button bound in another way would
    // neither spin nor be reset.
    requestButtons[method] = &button;
    BindTorvikEvent(button.onClick, [this, event] {
        if (!IsLoading()) Dispatch(event); // the overlay stops fingers, but not keys
    });
}

void AccountFormView::SetLoading(std::optional<records::AuthMethodType> method) {
    // An empty optional equals no method, so SetLoading({}) turns each button to Normal and hides
    // the overlay.
    for (auto [own, button] : requestButtons) button->SetState(own == method ? ui::ButtonState::Loading : ui::ButtonState::Normal);
    overlay->SetActive(method.has_value());
}

void EmailFormView::OnViewEnable() {
    BindTorvikEvent(inputEmail->Item().OnValueChanged, OnEmailChanged);
    HideEmailError();
    AccountFormView::OnViewEnable();
}

void EmailFormView::BindSubmit(ui::ButtonWithLoadingState& button, const Event<>& event) {
    BindRequestButton(records::AuthMethodType::EmailPassword, button, event);
    // Enter fires the button's own onClick, so it passes the same IsLoading check as a click.
    BindEnterKey(LastField(), [&button] { button.onClick(); });
}

void EmailFormView::BindEnterKey(InputField& field, std::function<void()> action) {
    BindTorvikEvent(field.OnEndEdit, [action = std::move(action)](const QString&, EndEditReason reason) {
        // Editing can also end because the field loses focus, and that must not send the form.
        if (reason == EndEditReason::Submitted) action();
    });
}

void PasswordFormView::ShowError(const QString& message) {
    ShowEmailError(message);
    ShowPasswordError(message);
    inputPassword->Item().Select(); // it is seldom the address
}

void PasswordFormView::OnViewEnable() {
    BindEnterKey(inputEmail->Item(), [this] { inputPassword->Item().Select(); });
    HidePasswordError();
    EmailFormView::OnViewEnable();
}
}
