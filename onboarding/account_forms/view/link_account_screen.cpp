/*
 * Links a guest's account to an address and a password, once both fields have passed their checks.
 */
#include "onboarding/account_forms/view/link_account_screen.h"

namespace onboarding {

void LinkAccountScreenView::OnViewEnable() {
    BindSubmit(*buttonLinkToEmail, OnLinkToEmail);
    PasswordFormView::OnViewEnable();
}

void LinkAccountScreenMediator::OnViewEnable() {
    // Takes whatever arguments an event brings, so one handler serves both. The base class listens
    // only to the plain log-in events, not to these.
    auto endLoading = [this](const auto&...) { View->SetNormalState(); };
    EventMap->Map(accounts::AuthEvent::LogInAndLinkFail, this, endLoading);
    EventMap->Map(accounts::AuthEvent::LogInAndLinkError, this, endLoading);
    EventMap->Map(*View, LinkAccountScreenView::OnLinkToEmail, this, &LinkAccountScreenMediator::OnLinkToEmail);
    EmailFormMediator::OnViewEnable();
}

void LinkAccountScreenMediator::OnLinkToEmail() {
    // The password counts as new here, so a weak one is refused and not just an empty one.
    if (!ValidateEmailAndPassword(true)) return;
    View->SetLoadingState(records::AuthMethodType::EmailPassword);
    AuthController->LogInAndLink(AuthMethod::EmailPassword, View->GetEmail(), View->Password());
}
}
