#include "onboarding/account_forms/view/login_popup.h"
#include "engine_layer/platform_utils.h"
#include "onboarding/account_forms/login_popup_event.h"

namespace onboarding {

void LoginPopupView::PostConstruct() {
    providerButtons = {{&accounts::AuthMethod::AppleId, &*buttonSignInApple},
                       {&accounts::AuthMethod::GoogleSignIn, &*buttonSignInGoogle},
                       {&accounts::AuthMethod::Facebook, &*buttonSignInFacebook}};
    for (auto [method, button] : providerButtons) BindTorvikEvent(button->onClick, OnSignInWith, method);
    BindTorvikEvent(buttonSignInEmail->OnClick, OnSignInWithEmail);
    BindTorvikEvent(buttonLogIn->OnClick, OnSignInWithEmail);
    BindTorvikEvent(buttonLater->OnClick, OnClose);
    BindTorvikEvent(buttonTerms->OnClick, OnTerms);
}

void LoginPopupView::SetLoadingState(const accounts::AuthMethod* method) {
    for (auto [own, button] : providerButtons) button->SetState(own == method ? ui::ButtonState::Loading : ui::ButtonState::Normal);
    blocker->SetActive(method);
}

void LoginPopupMediator::OnViewEnable() {
    auto endLoading = [this](const auto&...) { View->SetNormalState(); };
    EventMap->Map(accounts::AuthEvent::LogInAndLinkFail, this, endLoading);
    EventMap->Map(accounts::AuthEvent::LogInAndLinkError, this, endLoading);
    EventMap->Map(accounts::AuthEvent::LogInAndLinkSuccess, this, [this] { View->Close(); });
    EventMap->Map(*View, LoginPopupView::OnSignInWith, this, &LoginPopupMediator::OnSignInWith);
    EventMap->Map(*View, LoginPopupView::OnSignInWithEmail, this, &LoginPopupMediator::OnSignInWithEmail);
    EventMap->Map(*View, LoginPopupView::OnTerms, this, [this] { URLUtil::Open(ConfigController->Config().AppInfo.TermsOfUseLink); });
    EventMap->Map(*View, LoginPopupView::OnHidden, this, &LoginPopupMediator::OnHidden);
    View->SetSignInWithAppleAvailable(AuthController->CheckMethodAvailable(accounts::AuthMethod::AppleId));
    View->SetSignInWithFacebookAvailable(AuthController->CheckMethodAvailable(accounts::AuthMethod::Facebook));
}

// Keys get past the blocker, hence the checks.
void LoginPopupMediator::OnClose() {
    if (!View->IsBusy()) View->Close();
}

void LoginPopupMediator::OnSignInWith(const accounts::AuthMethod* method) {
    if (View->IsBusy()) return;
    View->SetLoadingState(method);
    AuthController->LogInAndLink(*method);
}

void LoginPopupMediator::OnSignInWithEmail() {
    if (View->IsBusy()) return;
    proceedWithEmailAndPassword = true;
    EventMap->Dispatch(LoginPopupEvent::OptOut);
    View->Close();
}

void LoginPopupMediator::OnHidden() {
    if (proceedWithEmailAndPassword)
        ScreensController->Show(ui::Screens::LinkAccount, ui::Transition::RightToLeft, ui::ScreenBehavior::OpenOnTop);
}
}
