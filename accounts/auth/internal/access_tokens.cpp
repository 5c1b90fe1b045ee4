#include "accounts/auth/internal/access_tokens.h"
#include "engine/device/clock.h"

namespace accounts {

void AccessTokens::GetAccessToken(const Callback<QString>& onComplete) {
    const AuthUser* user = Session->User();
    if (!user) {
        Log.Debug("Not authenticated");
        return onComplete(QString());
    }
    if (!CheckAccessTokenRefreshNeeded()) {
        Log.Debug("Access token refresh is not needed. Returning the current token...");
        return onComplete(QString(user->AccessToken)); // a copy, since the callback may end the session
    }
    Log.Debug("Access token refresh required");
    waiting.push_back({user->UserId, onComplete});
    RefreshAccessToken(true);
}

void AccessTokens::RefreshAccessToken(bool forceRefresh) {
    if (!Session->User()) return Log.Debug("Not authenticated");
    if (tokenIsRefreshing) return Log.Debug("Token is refreshing. New request prevented.");
    if (!forceRefresh && !CheckAccessTokenRefreshNeeded()) return;
    Log.Debug("Refreshing access token... {0}", Session->Method());
    tokenIsRefreshing = true;
    Tell([this] { EventMap->Dispatch(AuthEvent::RefreshAccessTokenStart); });
    SessionProcessor().RefreshAccessToken({this, &AccessTokens::OnRefreshed}, {this, &AccessTokens::OnRefreshFail});
}

bool AccessTokens::CheckAccessTokenRefreshNeeded() {
    const qint64 refreshed = Session->User()->AccessTokenUpdatedTimestamp;
    Log.Debug("Last token refresh time: {0}", refreshed);
    return !Clock::IsRecent(refreshed, RefreshAccessTokenTimeout);
}

void AccessTokens::OnRefreshed(const AuthUser& user) {
    if (!Session->IsOf(user.UserId)) return OnRefreshFail(AuthError::UserMismatch, nullptr);
    Session->User()->UpdateAccessToken(user.AccessToken);
    Log.Debug("Access Token refreshed");
    OnTokenRefreshComplete([this] { EventMap->Dispatch(AuthEvent::RefreshAccessTokenSuccess); });
}

void AccessTokens::OnRefreshFail(AuthError reason, const std::exception_ptr& error) {
    Log.Warn("OnRefreshAccessTokenFail: {0}", reason);
    if (Session->User() && !Identity->CurrentUser()) GiveUpSession(Session->Method());
    OnTokenRefreshComplete([&] { EventMap->Dispatch(AuthEvent::RefreshAccessTokenFail, reason, error); });
}

// Who asks from here on waits for the next refresh. Nobody gets the token of another user than the one asked for.
void AccessTokens::OnTokenRefreshComplete(const std::function<void()>& tellOutcome) {
    tokenIsRefreshing = false;
    const std::vector<Request> requests = std::exchange(waiting, {});
    const AuthUser user = Session->User() ? *Session->User() : AuthUser();
    Tell(tellOutcome);
    Tell([this] { EventMap->Dispatch(AuthEvent::RefreshAccessTokenComplete); });
    for (const Request& request : requests)
        Tell([&] { request.onComplete(request.userId == user.UserId ? user.AccessToken : QString()); });
}

// One listener's fault must not keep the others waiting for ever.
void AccessTokens::Tell(const std::function<void()>& listeners) { Stage::Guard("access token", listeners); }
}
