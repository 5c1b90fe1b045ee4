/*
 * Declares a form with an address but no password, and the mediator that turns its button into a
 * reset request. The address handling comes from the shared form classes.
 */
#pragma once
#include "onboarding/account_forms/view/account_form_mediator.h"

namespace onboarding {

// LastField is not overridden, so Enter in the address field submits the form.
class ForgotPasswordScreenView final : public EmailFormView {
public:
    inline static constexpr Event<> OnRecoverPassword{type<ForgotPasswordScreenView>, "OnRecoverPassword"};
    inline static constexpr Event<> OnSignUp{type<ForgotPasswordScreenView>, "OnSignUp"};

private:
    Widget<ui::ButtonWithLoadingState> buttonRecoverPassword{this, "buttonRecoverPassword"};
    Widget<Button> buttonSignUp{this, "buttonSignUp"};
    void OnViewEnable() override;
};

// What follows the request, a screen or a message, is bound in the auth module.
class ForgotPasswordScreenMediator final : public EmailFormMediator<ForgotPasswordScreenView> {
    void OnViewEnable() override;
    // ReturnTo clears the history first, so the sign-in screen starts a new one.
    void GoBack() override { ReturnTo(ui::Screens::SignIn); }
    void OnRecoverPassword();
    void OnResetFail(AuthError reason, const std::exception_ptr&);
};
}
