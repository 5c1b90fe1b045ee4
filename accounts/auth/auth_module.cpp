/*
 * Registers the account services for injection and ties account events to chains of commands.
 * PostConstruct sets up the bindings in four groups; from then on control runs through events: an
 * operation reports its end, a binding checks its trigger condition if it has one, and its
 * commands run, one after another where InSequence asks for it. Linking takes two chains, the
 * first handing over to the second by LinkedUserEvent::Load. Two bindings are kept as members,
 * because their conditions ask whether they are still running.
 */
#include "accounts/auth/auth_module.h"
#include "accounts/auth/auth_commands.h"
#include "accounts/auth/auth_messages.h"
#include "accounts/auth/follow_up_commands.h"
#include "accounts/auth/internal/auth_controller_android.h"
#include "accounts/auth/internal/linking_commands.h"
#include "accounts/auth/internal/local_sign_in_providers.h"
#include "accounts/auth/internal/session_token_provider.h"
#include "accounts/auth/internal/tell_session_ended_command.h"
#include "accounts/auth/internal/verification_commands.h"
#include "accounts/user/user_commands.h"
#include "engine/cloud/identity/http_identity.h"
#include "framework/commands/wait_commands.h"
#include "services/app_event.h"
#include "ui/popups/popup_commands.h"
#include "ui/screens/screen_commands.h"

namespace accounts {

void AuthModule::PostConstruct() {
    BindSession();
    BindPasswordReset();
    BindLinking();
    BindVerification();
}

void AuthModule::BindSession() {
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
    InjectionBinder->Bind<services::IAccessTokenProvider, SessionTokenProvider>();
    MediationBinder->Bind<ProviderPanelView>().To<ProviderPanelMediator>();

    // No command is needed here: the binding only passes the event on, so a log-out that follows
    // SessionEnded leads to the unload in the same way as one the user asked for.
    CommandBinder->Bind(AuthEvent::LogOutSuccess).OnComplete(services::AppEvent::UnloadStart);
    // The message is made once, while binding, and not when the failure comes.
    CommandBinder->Bind(AuthEvent::LogOutError)
        .To<ui::PopupOpenWith1ParamCommand<ui::GenericPopupData>>(&ui::Popups::Generic, accountFailureMessage("Log out"));
    sessionEnd = CommandBinder->Bind(AuthEvent::SessionEnded);
    // SessionEnded may come again while its message is still waiting to be read; the condition
    // drops it, so that one message and one log-out follow. The sequence holds the log-out back
    // until the message is dealt with.
    sessionEnd->TriggerCondition([this] { return !sessionEnd->IsExecuting(); })
        .To<TellSessionEndedCommand>()
        .To<LogOutCommand>()
        .InSequence();
}

// An unknown address ends like a known one: nobody is to learn which have an account.
void AuthModule::BindPasswordReset() {
    CommandBinder->Bind(AuthEvent::ResetCredentialsSuccess).To<ui::ForgotPasswordCompleteShowCommand>();
    CommandBinder->Bind(AuthEvent::ResetCredentialsFail)
        .TriggerCondition([](AuthError reason, const std::exception_ptr&) { return reason == AuthError::UserNotFound; })
        .To<ui::ForgotPasswordCompleteShowCommand>();
    // The exact opposite of the condition above, so that a failure opens one of the two and never
    // both.
    CommandBinder->Bind(AuthEvent::ResetCredentialsFail)
        .TriggerCondition([](AuthError reason, const std::exception_ptr&) { return reason != AuthError::UserNotFound; })
        .To<ui::PopupOpenWith1ParamCommand<ui::GenericPopupData>>(&ui::Popups::Generic, accountFailureMessage("Sending the link"));
}

void AuthModule::BindLinking() {
    // Mail and name come before UserLogOutCommand, and Load goes out only when the sequence is
    // through, so that the next chain logs in a user who has been logged out first.
    CommandBinder->Bind(AuthEvent::LogInAndLinkSuccess)
        .To<SendVerificationMessageCommand>(true)
        .To<SetUserNameIfEmpty>()
        .To<UserLogOutCommand>()
        .InSequence()
        .OnComplete(LinkedUserEvent::Load);
    // The linking screen is left before the congratulation, and the offer to verify comes last,
    // since it may break the sequence when the user goes off to confirm the address.
    CommandBinder->Bind(LinkedUserEvent::Load)
        .To<UserLogInCommand>()
        .To<ui::ScreenHideCommand>(&ui::Screens::LinkAccount, ui::Transition::RightToLeft)
        .To<CongratulateAccountLinkedCommand>()
        .To<SuggestEmailVerificationCommand>()
        .InSequence()
        .OnFail(LinkedUserEvent::LoadFail);
    CommandBinder->Bind(LinkedUserEvent::LoadFail).To<LinkedUserLoadFailCommand>();
    CommandBinder->Bind(AuthEvent::LogInAndLinkFail).To<AccountLinkFailCommand>();
    CommandBinder->Bind(AuthEvent::LogInAndLinkError).To<AccountLinkFailCommand>();
}

void AuthModule::BindVerification() {
    // One run that waits is enough, however many sign-ins come before a load is through.
    mailAfterLoad = CommandBinder->Bind(AuthEvent::LogInSuccess).And(AuthEvent::SignUpSuccess);
    // The condition looks at the member each time an event comes, so the binding has to be stored
    // there before the first sign-in.
    mailAfterLoad->TriggerCondition([this] { return !mailAfterLoad->IsExecuting(); })
        .To<WaitEventCommand>(services::AppEvent::LoadComplete)
        .To<SendVerificationMessageCommand>(false)
        .InSequence();
    CommandBinder->Bind(AuthEvent::VerificationMessageSent).To<UpdateUserVerificationDataCommand>();

    // Verified is news only while the loaded data still says otherwise. Before a load there may be
    // no data, and the event is let pass; TryFinaliseVerificationOnAppStartCommand can make up for
    // it.
    auto isNews = [this](bool verified) {
        const UserData* data = InjectionBinder->Get<IUserDataController>()->Data();
        return verified && data && !data->Account.Verified();
    };
    // Once the first command has marked the data, a later refresh that answers true no longer
    // meets the condition, so the thanks are shown once.
    CommandBinder->Bind(AuthEvent::UserVerifiedRefreshSuccess)
        .TriggerCondition(isNews)
        .To<FinaliseUserVerificationCommand>()
        .To<ShowUserVerifiedMessageCommand>()
        .InSequence();
}
}
