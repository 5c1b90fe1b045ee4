#include "accounts/auth/internal/active_sign_in.h"
#include "engine_layer/app_controller.h"

namespace accounts {

void ActiveSignIn::PostConstruct() { EventMap->Map(::AppEvent::Quitting, this, &ActiveSignIn::EndSession); }

void ActiveSignIn::LogIn(const AuthMethodBase& method, const Credential& typed) {
    Log.Debug("LogIn: {0}", method);
    EventMap->Dispatch(AuthEvent::LogInStart);
    auto signedIn = [this, &method](const AuthUser& user) {
        Log.Debug("OnAuthSuccess");
        Session->Begin(user, method, AuthType::Active);
        Finish(AuthEvent::LogInComplete, AuthEvent::LogInSuccess);
    };
    auto failed = [this, &method](AuthError reason, const std::exception_ptr& error) {
        if (IsError(reason)) {
            Log.Error("OnAuthError: {0} {1}", reason, error);
            Finish(AuthEvent::LogInComplete, AuthEvent::LogInError, error, &method);
        } else {
            Log.Warn("OnAuthFail: {0}", reason);
            Finish(AuthEvent::LogInComplete, AuthEvent::LogInFail, reason, &method);
        }
    };
    Processors->Of(&method).Login(typed, {this, signedIn}, {this, failed});
}

void ActiveSignIn::SignUp(const AuthMethodBase& method, const Credential& typed) {
    Log.Debug("SignUp: {0}", method);
    EventMap->Dispatch(AuthEvent::SignUpStart);
    auto signedUp = [this, &method](const AuthUser& user) {
        Log.Debug("OnSignUpSuccess");
        Session->Begin(user, method, AuthType::Active);
        Session->User()->IsNewUser = true; // also when an earlier try made the account, and its reply was lost
        Finish(AuthEvent::SignUpComplete, AuthEvent::SignUpSuccess);
    };
    auto failed = [this](AuthError reason, const std::exception_ptr&) {
        Log.Warn("OnSignUpFail: {0}", reason);
        Finish(AuthEvent::SignUpComplete, AuthEvent::SignUpFail, reason);
    };
    Processors->Of(&method).SignUp(typed, {this, signedUp}, {this, failed});
}

void ActiveSignIn::LogInAndLink(const AuthMethodBase& method, const Credential& typed) {
    Log.Debug("LogInAndLink: {0}", method);
    EventMap->Dispatch(AuthEvent::LogInAndLinkStart);
    auto retrieved = [this, &method](const Credential& credential) { Link(method, credential); };
    Processors->Of(&method).RetrieveCredential(typed, {this, retrieved}, FailLinking("OnRetrieveCredential", method));
}

void ActiveSignIn::Link(const AuthMethodBase& method, const Credential& credential) {
    Log.Debug("Linking credential...");
    OnFail onFail = FailLinking("OnLinkCredential", method);
    if (!Session->User()) return onFail(AuthError::OperationNotAllowed, nullptr);
    auto linked = [this, &method, onFail](const AuthUser& user) {
        if (!Session->IsOf(user.UserId)) return onFail(AuthError::UserMismatch, nullptr);
        Log.Debug("Current user: {0}", Session->User());
        Log.Debug("Linked user: {0}", user);
        Session->User()->Update(user);
        Session->SetLoginMethod(method);
        EventMap->Dispatch(AuthEvent::LogInAndLinkSuccess);
    };
    AuthSession::MarkLinkWasTried();
    SessionProcessor().LinkCredential(credential, {this, linked}, onFail);
}

AuthFlow::OnFail ActiveSignIn::FailLinking(const char* step, const AuthMethodBase& method) {
    auto failed = [this, step, &method](AuthError reason, const std::exception_ptr& error) {
        if (!IsError(reason)) {
            Log.Warn("{0}Fail: {1}", step, reason);
            return EventMap->Dispatch(AuthEvent::LogInAndLinkFail, reason, &method);
        }
        if (IAuthController::CheckIsDoubleLinkingError(reason))
            Log.Warn("Account cannot be linked. Reason: {0}", reason);
        else
            Log.Error("{0}Error: {1} {2}", step, reason, error);
        EventMap->Dispatch(AuthEvent::LogInAndLinkError, reason, &method, error);
    };
    return {this, failed};
}

void ActiveSignIn::ResetLinkingCredentials() {
    Log.Debug("Resetting linking credentials...");
    for (const AuthMethodBase* method : Processors->GetAuthMethods()) Processors->Of(method).ResetLinkingCredentials();
    Log.Debug("Linking credentials reset");
}

void ActiveSignIn::LogOut() {
    Log.Debug("LogOut");
    if (!Session->User()) return Log.Warn("Not authenticated");
    if (std::exchange(isLoggingOut, true)) return Log.Warn("Logging out already");
    Stage::Guard("log-out", [this] { EventMap->Dispatch(AuthEvent::LogOutStart); }); // a fault there must not keep the user in
    // After those who save at the start, but a line that hangs keeps nobody signed in.
    patience = AsyncResolver->DelayedCall({this, &ActiveSignIn::EndSession}, 3);
    Tokens->GetAccessToken({this, [this](const QString&) { EndSession(); }});
}

// Does nothing unless a log-out waits for it.
void ActiveSignIn::EndSession() {
    if (!std::exchange(isLoggingOut, false)) return;
    AsyncResolver->CancelCall(patience);
    try {
        SessionProcessor().LogOut();
    } catch (...) {
        Log.Error("OnLogOutError: {0}", std::current_exception());
        return Finish(AuthEvent::LogOutComplete, AuthEvent::LogOutError, std::current_exception());
    }
    Log.Debug("OnLogOutSuccess");
    Session->End();
    Finish(AuthEvent::LogOutComplete, AuthEvent::LogOutSuccess);
}
}
