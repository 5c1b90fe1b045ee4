#pragma once
#include "onboarding/account_forms/view/account_form_mediator.h"

namespace onboarding {

class LinkAccountScreenView final : public PasswordFormView {
public:
    inline static constexpr Event<> OnLinkToEmail{type<LinkAccountScreenView>, "OnLinkToEmail"};

private:
    Widget<ui::ButtonWithLoadingState> buttonLinkToEmail{this, "buttonLinkToEmail"};
    void OnViewEnable() override;
};

// Gives a guest's account a real sign-in. The chains of AuthModule say how that went, and close the screen.
class LinkAccountScreenMediator final : public EmailFormMediator<LinkAccountScreenView> {
    void OnViewEnable() override;
    void GoBack() override { ScreensController->Hide(ui::Screens::LinkAccount); }
    void Request(const AuthMethod& method) override { AuthController->LogInAndLink(method); }
    void OnLinkToEmail();
};
}
