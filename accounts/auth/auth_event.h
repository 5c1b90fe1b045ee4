/*
 * Names the notices by which account operations tell the rest of the program how they went. The
 * type arguments of an event fix what its listeners receive, so a handler has to match the list of
 * that very event: some failures carry only an AuthError, others add the method or an exception.
 * The constants hold neither state nor listeners; AuthModule binds commands to them, and a running
 * command may map one for itself, as SuggestEmailVerificationCommand does. The tests compare what
 * they hear with the name strings given here, so a renamed string has to be changed there too.
 */
#pragma once
#include <exception>
#include "accounts/auth/auth_method.h"
#include "engine/cloud/identity/auth_error.h"
#include "framework/core/event.h"

namespace accounts {
using ::AuthError;

// How account operations answer: Start, then Success, Fail or Error, then Complete. An exception may be null.
struct AuthEvent {
    // The silent sign-in ends in one of these three, always on a later frame.
    inline static constexpr Event<> SilentLogInSuccess{type<AuthEvent>, "SilentLogInSuccess"};
    inline static constexpr Event<> SilentLoginFail{type<AuthEvent>, "SilentLoginFail"};
    // No network.
    inline static constexpr Event<std::exception_ptr> SilentLoginError{type<AuthEvent>, "SilentLoginError"};

    inline static constexpr Event<> LogInStart{type<AuthEvent>, "LogInStart"};
    inline static constexpr Event<> LogInComplete{type<AuthEvent>, "LogInComplete"};
    // Shares one binding with SignUpSuccess in AuthModule: either of them starts the wait for the
    // load after which a verification mail may go out.
    inline static constexpr Event<> LogInSuccess{type<AuthEvent>, "LogInSuccess"};
    // A wrong password, an unknown address, a cancelled dialogue.
    inline static constexpr Event<AuthError, const AuthMethodBase*> LogInFail{type<AuthEvent>, "LogInFail"};
    // Carries an exception where LogInFail carries a reason. The method comes second in both, so a
    // listener can tell which way of signing in was tried.
    inline static constexpr Event<std::exception_ptr, const AuthMethodBase*> LogInError{type<AuthEvent>, "LogInError"};

    // Linking has no Complete.
    inline static constexpr Event<> LogInAndLinkStart{type<AuthEvent>, "LogInAndLinkStart"};
    // Sets off the longest chain in AuthModule: mail, name and log-out first, then
    // LinkedUserEvent::Load to bring the linked user in again.
    inline static constexpr Event<> LogInAndLinkSuccess{type<AuthEvent>, "LogInAndLinkSuccess"};
    inline static constexpr Event<AuthError, const AuthMethodBase*> LogInAndLinkFail{type<AuthEvent>, "LogInAndLinkFail"};
    // The first two arguments are those of LogInAndLinkFail, with the exception added at the end.
    // AccountLinkFailCommand is bound to both events, so a change to either list touches it.
    inline static constexpr Event<AuthError, const AuthMethodBase*, std::exception_ptr> LogInAndLinkError{type<AuthEvent>,
                                                                                                          "LogInAndLinkError"};
    // Null after a log-out.
    inline static constexpr Event<const AuthMethodBase*> LoginMethodChanged{type<AuthEvent>, "LoginMethodChanged"};

    inline static constexpr Event<> SignUpStart{type<AuthEvent>, "SignUpStart"};
    inline static constexpr Event<> SignUpComplete{type<AuthEvent>, "SignUpComplete"};
    inline static constexpr Event<> SignUpSuccess{type<AuthEvent>, "SignUpSuccess"};
    // A sign-up has no Error event, so this is the one that tells of its failure.
    inline static constexpr Event<AuthError> SignUpFail{type<AuthEvent>, "SignUpFail"};

    // The service has ended the session: another device has deleted the account, or changed its password.
    inline static constexpr Event<> SessionEnded{type<AuthEvent>, "SessionEnded"};

    // Still signed in.
    inline static constexpr Event<> LogOutStart{type<AuthEvent>, "LogOutStart"};
    // AuthModule follows it with services::AppEvent::UnloadStart. LogOutError leads to a popup
    // instead.
    inline static constexpr Event<> LogOutSuccess{type<AuthEvent>, "LogOutSuccess"};
    inline static constexpr Event<std::exception_ptr> LogOutError{type<AuthEvent>, "LogOutError"};
    inline static constexpr Event<> LogOutComplete{type<AuthEvent>, "LogOutComplete"};

    inline static constexpr Event<> VerificationMessageSent{type<AuthEvent>, "VerificationMessageSent"};
    // Also the answer to a request that comes too soon: ten seconds after a mail, with a cool-down
    // of sixty, the reason is OperationNotAllowed.
    inline static constexpr Event<AuthError> VerificationMessageFail{type<AuthEvent>, "VerificationMessageFail"};

    inline static constexpr Event<> UserVerifiedRefreshStart{type<AuthEvent>, "UserVerifiedRefreshStart"};
    // SuggestEmailVerificationCommand waits for this and not for Success, so that a failed refresh
    // lets it go on as well.
    inline static constexpr Event<> UserVerifiedRefreshComplete{type<AuthEvent>, "UserVerifiedRefreshComplete"};
    // Whether the address is verified.
    inline static constexpr Event<bool> UserVerifiedRefreshSuccess{type<AuthEvent>, "UserVerifiedRefreshSuccess"};
    inline static constexpr Event<std::exception_ptr> UserVerifiedRefreshError{type<AuthEvent>, "UserVerifiedRefreshError"};

    // From here on an operation has no Error of its own. Its Fail carries both the AuthError and
    // an exception, and a listener has to tell a refusal from a fault by the reason.
    inline static constexpr Event<> ResetCredentialsStart{type<AuthEvent>, "ResetCredentialsStart"};
    inline static constexpr Event<> ResetCredentialsComplete{type<AuthEvent>, "ResetCredentialsComplete"};
    inline static constexpr Event<> ResetCredentialsSuccess{type<AuthEvent>, "ResetCredentialsSuccess"};
    // UserNotFound is shown to the user as if the link had been sent. A new listener has to keep
    // that case apart too, or it reveals which addresses have an account.
    inline static constexpr Event<AuthError, std::exception_ptr> ResetCredentialsFail{type<AuthEvent>, "ResetCredentialsFail"};

    inline static constexpr Event<> RefreshAccessTokenStart{type<AuthEvent>, "RefreshAccessTokenStart"};
    // Heard too when a refresh finds the address newly verified, not only when a caller has asked
    // for a token.
    inline static constexpr Event<> RefreshAccessTokenSuccess{type<AuthEvent>, "RefreshAccessTokenSuccess"};
    inline static constexpr Event<AuthError, std::exception_ptr> RefreshAccessTokenFail{type<AuthEvent>, "RefreshAccessTokenFail"};
    inline static constexpr Event<> RefreshAccessTokenComplete{type<AuthEvent>, "RefreshAccessTokenComplete"};

    inline static constexpr Event<> ReAuthenticateStart{type<AuthEvent>, "ReAuthenticateStart"};
    inline static constexpr Event<> ReAuthenticateSuccess{type<AuthEvent>, "ReAuthenticateSuccess"};
    inline static constexpr Event<AuthError, std::exception_ptr> ReAuthenticateFail{type<AuthEvent>, "ReAuthenticateFail"};
    inline static constexpr Event<> ReAuthenticateComplete{type<AuthEvent>, "ReAuthenticateComplete"};

    inline static constexpr Event<> UpdateEmailStart{type<AuthEvent>, "UpdateEmailStart"};
    inline static constexpr Event<> UpdateEmailSuccess{type<AuthEvent>, "UpdateEmailSuccess"};
    inline static constexpr Event<AuthError, std::exception_ptr> UpdateEmailFail{type<AuthEvent>, "UpdateEmailFail"};
    inline static constexpr Event<> UpdateEmailComplete{type<AuthEvent>, "UpdateEmailComplete"};

    inline static constexpr Event<> UpdateProfileStart{type<AuthEvent>, "UpdateProfileStart"};
    inline static constexpr Event<> UpdateProfileSuccess{type<AuthEvent>, "UpdateProfileSuccess"};
    inline static constexpr Event<AuthError, std::exception_ptr> UpdateProfileFail{type<AuthEvent>, "UpdateProfileFail"};
    inline static constexpr Event<> UpdateProfileComplete{type<AuthEvent>, "UpdateProfileComplete"};
    // By another device.
    inline static constexpr Event<> ProfileChanged{type<AuthEvent>, "ProfileChanged"};
};
}
