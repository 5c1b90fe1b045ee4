/*
 * Pairs a notice that has a single button with the mediator that decides where this button leads,
 * which depends on whether a user is authenticated.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "ui/screens/screen_mediator.h"

namespace onboarding {

// Says that the mail with the reset link is on its way.
class ForgotPasswordCompleteScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnSignIn{type<ForgotPasswordCompleteScreenView>, "OnSignIn"};

private:
    Widget<Button> buttonSignIn{this, "buttonSignIn"};
    // Bound at each enable and released at each disable, so showing the screen again does not bind
    // the click twice.
    void OnViewEnable() override { BindTorvikEvent(buttonSignIn->OnClick, OnSignIn); }
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
};

class ForgotPasswordCompleteScreenMediator final : public ui::ScreenMediator<ForgotPasswordCompleteScreenView> {
    Inject<accounts::IAuthController> AuthController{this};
    void OnViewEnable() override;
    void OnSignIn();
};
}
