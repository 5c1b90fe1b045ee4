/*
 * Declares the account-creating form, with a submit button that can show loading and a plain link
 * to sign-in.
 */
#pragma once
#include "onboarding/account_forms/view/account_form_mediator.h"

namespace onboarding {

class SignUpScreenView final : public PasswordFormView {
public:
    inline static constexpr Event<> OnSignUp{type<SignUpScreenView>, "OnSignUp"};
    inline static constexpr Event<> OnSignIn{type<SignUpScreenView>, "OnSignIn"};

private:
    Widget<ui::ButtonWithLoadingState> buttonSignUp{this, "buttonSignUp"};
    Widget<Button> buttonSignIn{this, "buttonSignIn"};
    void OnViewEnable() override;
};

class SignUpScreenMediator final : public EmailFormMediator<SignUpScreenView> {
    void OnViewEnable() override;
    void GoBack() override { ReturnTo(ui::Screens::Login); }
    QString RequestName() const override { return "Sign up"; }
    void OnSignUp();
    /* Bound to an auth event, whereas the sign-in screen gets its refusals through the ShowRefusal
       override. */
    void OnSignUpFail(AuthError reason);
};
}
