/*
 * Runs the popup in which a guest links a provider or goes on to the email form. A provider button
 * starts a request and blocks the popup; success closes it, while a failure or an error makes it
 * usable again. The email path sets a flag, announces the opt-out and closes, and the form opens
 * only once the popup is hidden.
 */
#include "onboarding/account_forms/view/login_popup.h"
#include "engine_layer/platform_utils.h"
#include "onboarding/account_forms/login_popup_event.h"

namespace onboarding {

void LoginPopupView::PostConstruct() {
    // Filled before any use, because SetLoadingState walks this map to find the button that should
    // spin.
    providerButtons = {{&accounts::AuthMethod::AppleId, &*buttonSignInApple},
                       {&accounts::AuthMethod::GoogleSignIn, &*buttonSignInGoogle},
                       {&accounts::AuthMethod::Facebook, &*buttonSignInFacebook}};
    BindTorvikEvent(buttonSignInApple->onClick, OnSignInWithApple);
    BindTorvikEvent(buttonSignInGoogle->onClick, OnSignInWithGoogle);
    BindTorvikEvent(buttonSignInFacebook->onClick, OnSignInWithFacebook);
    BindTorvikEvent(buttonSignInEmail->OnClick, OnSignInWithEmail);
    BindTorvikEvent(buttonLogIn->OnClick, OnLogin);
    BindTorvikEvent(buttonLater->OnClick, OnClose);
    BindTorvikEvent(buttonTerms->OnClick, OnTerms);
}

void LoginPopupView::SetLoadingState(const accounts::AuthMethod* method) {
    // Null equals none of the keys, so it sets each button to Normal and, in the next line, lifts
    // the blocker.
    for (auto [own, button] : providerButtons) button->SetState(own == method ? ui::ButtonState::Loading : ui::ButtonState::Normal);
    blocker->SetActive(method);
}

void LoginPopupMediator::OnViewEnable() {
    // One handler for two events with different arguments, none of which it needs.
    auto endLoading = [this](const auto&...) { View->SetNormalState(); };
    EventMap->Map(accounts::AuthEvent::LogInAndLinkFail, this, endLoading);
    EventMap->Map(accounts::AuthEvent::LogInAndLinkError, this, endLoading);
    EventMap->Map(accounts::AuthEvent::LogInAndLinkSuccess, this, [this] { View->Close(); });
    MapProvider(LoginPopupView::OnSignInWithApple, accounts::AuthMethod::AppleId);
    MapProvider(LoginPopupView::OnSignInWithGoogle, accounts::AuthMethod::GoogleSignIn);
    MapProvider(LoginPopupView::OnSignInWithFacebook, accounts::AuthMethod::Facebook);
    EventMap->Map(*View, LoginPopupView::OnSignInWithEmail, this, &LoginPopupMediator::OnSignInWithEmail);
    EventMap->Map(*View, LoginPopupView::OnLogin, this, &LoginPopupMediator::OnSignInWithEmail);
    EventMap->Map(*View, LoginPopupView::OnTerms, this, [this] { URLUtil::Open(ConfigController->Config().AppInfo.TermsOfUseLink); });
    EventMap->Map(*View, LoginPopupView::OnHidden, this, &LoginPopupMediator::OnHidden);
    View->SetSignInWithAppleAvailable(AuthController->CheckMethodAvailable(accounts::AuthMethod::AppleId));
    View->SetSignInWithFacebookAvailable(AuthController->CheckMethodAvailable(accounts::AuthMethod::Facebook));
}

// Keys get past the blocker, hence the checks.
void LoginPopupMediator::OnClose() {
    if (!View->IsBusy()) View->Close();
}

void LoginPopupMediator::MapProvider(const Event<>& event, const accounts::AuthMethod& method) {
    // The method is captured by reference, so it has to outlive the mapping; the callers pass the
    // static AuthMethod objects, not temporaries.
    EventMap->Map(*View, event, this, [this, &method] {
        if (View->IsBusy()) return;
        // Comes before the request, so that a result arriving during the call finds the loading
        // state and can end it.
        View->SetLoadingState(&method);
        AuthController->LogInAndLink(method);
    });
}

void LoginPopupMediator::OnSignInWithEmail() {
    if (View->IsBusy()) return;
    // This must be set before Close, since OnHidden reads it.
    proceedWithEmailAndPassword = true;
    // Sent while the popup is still open: SuggestAccountLinkingCommand then breaks its chain. Were
    // Close first, it could see a guest closing the popup and release the chain instead.
    EventMap->Dispatch(LoginPopupEvent::OptOut);
    View->Close();
}

void LoginPopupMediator::OnHidden() {
    // Closing with Later or after a successful link leaves the flag false, and no screen follows.
    if (proceedWithEmailAndPassword)
        ScreensController->Show(ui::Screens::LinkAccount, ui::Transition::RightToLeft, ui::ScreenBehavior::OpenOnTop);
}
}
