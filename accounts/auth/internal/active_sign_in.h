#pragma once
#include "accounts/auth/internal/access_tokens.h"
#include "engine_layer/async_resolver.h"

namespace accounts {

// What the user does to begin a session, to add a method to it, and to end it.
class ActiveSignIn final : public AuthFlow {
public:
    void LogIn(const AuthMethodBase& method, const Credential& typed);
    void SignUp(const AuthMethodBase& method, const Credential& typed);
    void LogInAndLink(const AuthMethodBase& method, const Credential& typed);
    void ResetLinkingCredentials();
    void LogOut();

private:
    Inject<AccessTokens> Tokens{this};
    Inject<IAsyncResolver> AsyncResolver{this};

    void PostConstruct() override;
    void EndSession();
    void Link(const AuthMethodBase& method, const Credential& credential);
    OnFail FailLinking(const char* step, const AuthMethodBase& method);
    bool isLoggingOut = false;
    IAsyncResolver::CallId patience = IAsyncResolver::DefaultCallId;
};
}
