/*
 * Tells the framework which mediator belongs to which account screen, and makes one class
 * available for injection. Nothing is created or shown here; the bindings only say what goes
 * together when a view appears. A new screen of this kind needs its own line below, with a view
 * and a mediator that fit each other.
 */
#include "onboarding/account_forms/account_forms_module.h"
#include "onboarding/account_forms/view/agreements_links_component_view.h"
#include "onboarding/account_forms/view/confirm_email_screen.h"
#include "onboarding/account_forms/view/forgot_password_complete_screen.h"
#include "onboarding/account_forms/view/forgot_password_screen.h"
#include "onboarding/account_forms/view/link_account_screen.h"
#include "onboarding/account_forms/view/login_popup.h"
#include "onboarding/account_forms/view/login_screen.h"
#include "onboarding/account_forms/view/sign_in_screen.h"
#include "onboarding/account_forms/view/sign_up_screen.h"

namespace onboarding {

void AccountFormsModule::PostConstruct() {
    // Bound to itself, with no other type behind it.
    InjectionBinder->Bind<TypedEmail>();
    MediationBinder->Bind<LoginScreenView>().To<LoginScreenMediator>();
    MediationBinder->Bind<SignInScreenView>().To<SignInScreenMediator>();
    MediationBinder->Bind<SignUpScreenView>().To<SignUpScreenMediator>();
    MediationBinder->Bind<LinkAccountScreenView>().To<LinkAccountScreenMediator>();
    MediationBinder->Bind<LoginPopupView>().To<LoginPopupMediator>();
    MediationBinder->Bind<ConfirmEmailScreenView>().To<ConfirmEmailScreenMediator>();
    // The one view here without a mediator, so its behaviour has to be in the view itself.
    MediationBinder->Bind<AgreementsLinksComponentView>();
    MediationBinder->Bind<ForgotPasswordScreenView>().To<ForgotPasswordScreenMediator>();
    MediationBinder->Bind<ForgotPasswordCompleteScreenView>().To<ForgotPasswordCompleteScreenMediator>();
}
}
