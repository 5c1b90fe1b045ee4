/*
 * Adds a log-in button and links to password recovery and sign-up to the shared password form; the
 * mediator keeps the notice's state across visits.
 */
#pragma once
#include "onboarding/account_forms/view/account_form_mediator.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"

namespace onboarding {

class SignInScreenView final : public PasswordFormView {
public:
    inline static constexpr Event<> OnLogIn{type<SignInScreenView>, "OnLogIn"};
    inline static constexpr Event<> OnForgotPassword{type<SignInScreenView>, "OnForgotPassword"};
    inline static constexpr Event<> OnSignUp{type<SignInScreenView>, "OnSignUp"};

private:
    Widget<ui::ButtonWithLoadingState> buttonLogIn{this, "buttonLogIn"};
    Widget<Button> buttonForgotPassword{this, "buttonForgotPassword"}, buttonSignUp{this, "buttonSignUp"};
    void OnViewEnable() override;
};

class SignInScreenMediator final : public EmailFormMediator<SignInScreenView> {
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void OnViewEnable() override;
    // Back names Login whatever screen came before, so going between sign-in and sign-up does not
    // build a trail to walk back through.
    void GoBack() override { ReturnTo(ui::Screens::Login); }
    void ShowRefusal(AuthError reason, const accounts::AuthMethodBase& method) override;
    void OnLogIn();
    void TryShowNotice();
    // Static, since a mediator's own member would start at false again with each new instance.
    inline static bool messageShown = false; // in this process
};
}
