#include "onboarding/account_forms/account_forms_module.h"
#include "onboarding/account_forms/view/forgot_password_complete_screen.h"
#include "onboarding/account_forms/view/forgot_password_screen.h"
#include "onboarding/account_forms/view/login_screen.h"
#include "onboarding/account_forms/view/sign_in_screen.h"
#include "onboarding/account_forms/view/sign_up_screen.h"

namespace onboarding {

void AccountFormsModule::PostConstruct() {
    MediationBinder->Bind<LoginScreenView>().To<LoginScreenMediator>();
    MediationBinder->Bind<SignInScreenView>().To<SignInScreenMediator>();
    MediationBinder->Bind<SignUpScreenView>().To<SignUpScreenMediator>();
    MediationBinder->Bind<ForgotPasswordScreenView>().To<ForgotPasswordScreenMediator>();
    MediationBinder->Bind<ForgotPasswordCompleteScreenView>().To<ForgotPasswordCompleteScreenMediator>();
}
}
