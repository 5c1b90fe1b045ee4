/*
 * Declares the popup that offers account linking, with a view that shows one request at a time and
 * a mediator that starts it. The view's blocker doubles as the busy state: the mediator asks
 * IsBusy before it acts on a provider, the email path or a close, and keeps no loading flag of its
 * own.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "services/config/config_controller.h"
#include "ui/popups/popup_mediator.h"
#include "ui/screens/screens_controller.h"
#include "ui/widgets/button_with_loading_state.h"

namespace onboarding {

// Invites a guest to link a provider at once, or to go on to the form.
class LoginPopupView final : public ui::PopupView {
public:
    inline static constexpr Event<> OnSignInWithApple{type<LoginPopupView>, "OnSignInWithApple"};
    inline static constexpr Event<> OnSignInWithGoogle{type<LoginPopupView>, "OnSignInWithGoogle"};
    inline static constexpr Event<> OnSignInWithFacebook{type<LoginPopupView>, "OnSignInWithFacebook"};
    // This event and OnLogin come from different buttons, yet the mediator maps both to the same
    // handler.
    inline static constexpr Event<> OnSignInWithEmail{type<LoginPopupView>, "OnSignInWithEmail"};
    inline static constexpr Event<> OnLogin{type<LoginPopupView>, "OnLogin"};
    inline static constexpr Event<> OnTerms{type<LoginPopupView>, "OnTerms"};

    void SetSignInWithAppleAvailable(bool available) { buttonSignInApple->SetActive(available); }
    // Only Apple and Facebook have such a switch; the Google button is not hidden by this class.
    void SetSignInWithFacebookAvailable(bool available) { buttonSignInFacebook->SetActive(available); }
    // The button of this method spins, and nothing takes touches.
    void SetLoadingState(const accounts::AuthMethod* method);
    // Called after a failed link, so the user can pick another method or close the popup.
    void SetNormalState() { SetLoadingState(nullptr); }
    bool IsBusy() const { return blocker->IsActive(); } // loading, or on its way in or out

private:
    Widget<ui::ButtonWithLoadingState> buttonSignInApple{this, "buttonSignInApple"}, buttonSignInGoogle{this, "buttonSignInGoogle"},
        buttonSignInFacebook{this, "buttonSignInFacebook"};
    Widget<Button> buttonSignInEmail{this, "buttonSignInEmail"}, buttonLogIn{this, "buttonLogIn"}, buttonLater{this, "buttonLater"},
        buttonTerms{this, "buttonTerms"};
    Widget<Panel> blocker{this, "blocker"};

    void PostConstruct() override;
    // Keyed by the address of the method object, so SetLoadingState must be given a pointer to the
    // very same AuthMethod and not to a copy.
    std::map<const accounts::AuthMethod*, ui::ButtonWithLoadingState*> providerButtons;
};

// Requests go through LogInAndLink and not LogIn, as the user is a guest whose account is to gain
// a sign-in.
class LoginPopupMediator final : public ui::PopupMediator<LoginPopupView> {
    Inject<accounts::IAuthController> AuthController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ui::IScreensController> ScreensController{this};

    void OnViewEnable() override;
    void OnClose() override;
    void MapProvider(const Event<>& event, const accounts::AuthMethod& method);
    void OnSignInWithEmail();
    // Runs when the popup has gone, and opens the link form if the email path was chosen.
    void OnHidden();
    // Carries the choice from the click to OnHidden, because the popup has to go away in between.
    bool proceedWithEmailAndPassword = false;
};
}
