#include "accounts/auth/auth_module.h"
#include "accounts/auth/auth_messages.h"
#include "accounts/auth/internal/auth_controller_android.h"
#include "accounts/auth/internal/local_sign_in_providers.h"
#include "accounts/auth/internal/session_token_provider.h"
#include "app/app_event.h"
#include "engine/identity/http_identity.h"
#include "ui/popups/popup_commands.h"
#include "ui/screens/screen_commands.h"

namespace accounts {

void AuthModule::PostConstruct() {
    InjectionBinder->Bind<IIdentity, HttpIdentity>();
    InjectionBinder->Bind<ISignInProviders, LocalSignInProviders>();
    InjectionBinder->Bind<AuthProcessors>();
    InjectionBinder->Bind<AuthSession>();
    InjectionBinder->Bind<SilentSignIn>();
    InjectionBinder->Bind<ActiveSignIn>();
    InjectionBinder->Bind<AccessTokens>();
    InjectionBinder->Bind<EmailVerification>();
    InjectionBinder->Bind<AccountChanges>();
    InjectionBinder->Bind<IAuthController, AuthControllerAndroid>();
    InjectionBinder->Bind<app::IAccessTokenProvider, SessionTokenProvider>();
    MediationBinder->Bind<ProviderPanelView>().To<ProviderPanelMediator>();

    CommandBinder->Bind(AuthEvent::LogOutSuccess).OnComplete(app::AppEvent::UnloadStart);

    // An unknown address ends like a known one: nobody is to learn which have an account.
    CommandBinder->Bind(AuthEvent::ResetCredentialsSuccess).To<ui::ForgotPasswordCompleteShowCommand>();
    CommandBinder->Bind(AuthEvent::ResetCredentialsFail)
        .TriggerCondition([](AuthError reason, const std::exception_ptr&) { return reason == AuthError::UserNotFound; })
        .To<ui::ForgotPasswordCompleteShowCommand>();
    CommandBinder->Bind(AuthEvent::ResetCredentialsFail)
        .TriggerCondition([](AuthError reason, const std::exception_ptr&) { return reason != AuthError::UserNotFound; })
        .To<ui::PopupOpenWith1ParamCommand<ui::GenericPopupData>>(&ui::Popups::Generic, accountFailureMessage("Sign in"));
}
}
