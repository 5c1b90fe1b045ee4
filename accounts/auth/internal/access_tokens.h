#pragma once
#include "accounts/auth/internal/auth_flow.h"

namespace accounts {

// Keeps the session's token fresh, with one refresh at a time.
class AccessTokens final : public AuthFlow {
public:
    static constexpr qint64 RefreshAccessTokenTimeout = 1800; // seconds
    void GetAccessToken(const Callback<QString>& onComplete);
    void RefreshAccessToken(bool forceRefresh);

private:
    Inject<IIdentity> Identity{this};

    struct Request {
        QString userId;
        Callback<QString> onComplete;
    };
    bool CheckAccessTokenRefreshNeeded();
    void OnRefreshed(const AuthUser& user);
    void OnRefreshFail(AuthError reason, const std::exception_ptr& error);
    void OnTokenRefreshComplete(const std::function<void()>& tellOutcome);
    static void Tell(const std::function<void()>& listeners);

    bool tokenIsRefreshing = false;
    std::vector<Request> waiting;
};
}
