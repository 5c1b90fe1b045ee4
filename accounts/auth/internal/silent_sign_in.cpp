/*
 * Signs the user in at start without asking. It picks the methods to try, from the remembered
 * method or the current identity user, and works through them in order; toTry holds those left.
 * Each failure leads to the next method unless the network is to blame, which stops the run. A run
 * ends by dispatching SilentLogInSuccess, SilentLoginFail or SilentLoginError.
 */
#include "accounts/auth/internal/silent_sign_in.h"
#include "services/no_internet_exception.h"

namespace accounts {

void SilentSignIn::LogInSilently() {
    if (toTry) throw std::logic_error("Auto Login is in progress");
    Log.Debug("LogInSilently");
    const IdentityUser* user = Identity->CurrentUser();
    // Just a guest for whom a link was tried needs the reload, since the link may have gone
    // through without a reply.
    if (!user || !user->IsAnonymous() || !AuthSession::CheckLinkWasTried()) return ChooseMethods();
    // The list is still empty, but its presence marks the run as begun, so a second call during
    // the reload throws.
    toTry.emplace();
    // A failed reload is no reason to stop: the choice is then made from the user as known on the
    // device.
    Identity->Reload({this, &SilentSignIn::ChooseMethods}, {this, [this](AuthError, const std::exception_ptr&) { ChooseMethods(); }});
}

void SilentSignIn::ChooseMethods() {
    const AuthMethodBase* method = KnownMethod();
    if (Processors->Serves(method)) {
        // A list with this one method, so its failure is not followed by a try of the others.
        toTry.emplace(1, method);
    } else if (ConfigController->Config().Features.AuthTryAllProcessorsWhenNotLoggedIn) {
        Log.Warn("No auth processor predefined. Trying all available processors...");
        // Copied, because the run takes methods off its list while the registered ones must stay.
        toTry.emplace(Processors->GetAuthMethods().begin(), Processors->GetAuthMethods().end());
    }
    TryNextAutoAuthMethod();
}

const AuthMethodBase* SilentSignIn::KnownMethod() {
    const IdentityUser* user = Identity->CurrentUser();
    const AuthMethodBase* last = Session->GetLastAuthMethod();
    // A sign-in or a link has broken off after the service took it. As a guest's, the account would be deleted at log-out.
    if (last == &AuthMethod::Guest && user && !user->IsAnonymous()) last = nullptr;
    // Null is not served either, so this also covers a device that remembers nothing.
    if (Processors->Serves(last)) {
        Log.Debug("Last auth method: {0}", last);
        return last;
    }
    if (!user) return nullptr;
    if (user->IsAnonymous()) {
        Log.Warn("No last auth method found but Current User is a guest. Trying to sign in as that guest...");
        return &AuthMethod::Guest;
    }
    // Only the first provider counts, and a user who is not anonymous must have at least one, for
    // front() on an empty list is undefined.
    const AuthMethodBase* method = TryGetAuthMethod(user->ProviderIds.front());
    if (method) Log.Warn("No last auth method found but Current User exists. Trying to sign in with that user account...");
    return method;
}

const AuthMethodBase* SilentSignIn::TryGetAuthMethod(const QString& providerId) {
    // Methods without a provider id are passed over before the comparison, which needs a string.
    auto found =
        std::ranges::find_if(AuthMethod::All, [&](auto* method) { return method->providerId && providerId == method->providerId; });
    const AuthMethodBase* method = found == AuthMethod::All.end() ? nullptr : *found;
    Log.Debug("TryGetAuthMethod. Provider: {0} Method: {1}", providerId, method);
    return method;
}

void SilentSignIn::TryNextAutoAuthMethod() {
    if (!toTry || toTry->empty()) {
        Log.Debug("TryNextAutoAuthMethod: No processors");
        DisposeAuthAuthProcessors();
        // A log-out would have forgotten the method.
        if (const AuthMethodBase* last = Session->GetLastAuthMethod(); Processors->Serves(last) && !Identity->CurrentUser()) {
            // End deletes the remembered method, so last has to be read before this and passed on.
            Session->End();
            GiveUpSession(last);
        }
        return EventMap->DispatchLater(AuthEvent::SilentLoginFail);
    }
    const AuthMethodBase* method = toTry->front();
    // Taken off before the try, so that a failure, which comes back here through OnAutoAuthFail,
    // goes on to the next one.
    toTry->pop_front();
    Log.Debug("TryNextAutoAuthMethod: {0}", method);
    auto signedIn = [this, method](const AuthUser& user) {
        Log.Debug("OnAutoAuthSuccess");
        DisposeAuthAuthProcessors();
        // The session is set up before the event is queued, so listeners find the user in it.
        Session->Begin(user, *method, AuthType::Silent);
        EventMap->DispatchLater(AuthEvent::SilentLogInSuccess);
    };
    Processors->Of(method).LogInSilently({this, signedIn}, {this, &SilentSignIn::OnAutoAuthFail});
}

void SilentSignIn::OnAutoAuthFail(AuthError reason, const std::exception_ptr& error) {
    // An expired token is an ordinary end of a session, so it is not logged as an error.
    if (IsError(reason) && reason != AuthError::UserTokenExpired)
        Log.Error("OnAutoAuthError: {0} {1}", reason, error);
    else
        Log.Debug("OnAutoAuthFail: {0}", reason);

    // Without a network the user may well be signed in: that must not end on the log-in screen.
    bool noNetwork = reason == AuthError::Failure || reason == AuthError::NetworkRequestFailed || reason == AuthError::NetworkError;
    // With three methods listed, MissingEmail from the first leads to the second, while
    // NetworkError from the first ends the run with two untried. The remembered method is kept for
    // a later start.
    if (!noNetwork) return TryNextAutoAuthMethod();
    DisposeAuthAuthProcessors();
    EventMap->DispatchLater(AuthEvent::SilentLoginError, std::make_exception_ptr(services::NoInternetException()));
}
}
