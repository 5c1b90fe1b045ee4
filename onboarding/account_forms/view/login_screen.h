/*
 * Pairs a view that owns the buttons with a mediator that owns the decisions. They meet in the
 * view's static events and in Configure, which carries the answers back.
 */
#pragma once
#include "onboarding/account_forms/view/account_form_mediator.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"

namespace onboarding {

// Where a user who is signed out chooses a way in.
class LoginScreenView final : public AccountFormView {
public:
    inline static constexpr Event<> OnSignInGuest{type<LoginScreenView>, "OnSignInGuest"};
    inline static constexpr Event<> OnSignIn{type<LoginScreenView>, "OnSignIn"};
    inline static constexpr Event<> OnSignUp{type<LoginScreenView>, "OnSignUp"};
    void Configure(bool guestAvailable, bool backAvailable, bool isNewcomer);

private:
    Widget<ui::ButtonWithLoadingState> buttonSignInGuest{this, "buttonSignInGuest"};
    Widget<Button> buttonSignIn{this, "buttonSignIn"}, buttonSignUp{this, "buttonSignUp"};
    void OnViewEnable() override;
};

class LoginScreenMediator final : public AccountFormMediator<LoginScreenView> {
    Inject<IAppOnboardingController> AppOnboardingController{this};
    void OnViewEnable() override;
    void GoBack() override;
    // Looks at this run's state, not the saved one: after a restart, a user who skipped last time
    // has None here until the onboarding is started again.
    bool Onboarding(AppOnboardingState state) const { return AppOnboardingController->RuntimeState() == state; }
    bool backAvailable = false;
};
}
