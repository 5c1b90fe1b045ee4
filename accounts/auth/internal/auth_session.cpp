/*
 * Keeps the signed-in user, the method and the way of signing in, and writes to the preferences
 * what must outlast a restart. Begin and End open and close a session, and both announce a changed
 * method once the other fields are set.
 */
#include "accounts/auth/internal/auth_session.h"
#include <algorithm>
#include "engine/files/preferences.h"

namespace accounts {

constexpr char lastAuthMethodKey[] = "lastAuthMethod", guestModeUsedKey[] = "GuestModeUsed", linkTriedKey[] = "LinkTried";

void AuthSession::Begin(const AuthUser& signedIn, const AuthMethodBase& with, AuthType how) {
    user = signedIn;
    type = how;
    isOver = false;
    // Comes after the fields above because it dispatches LoginMethodChanged, whose listeners may
    // read the user and the type.
    SetLoginMethod(with);
    Log.Debug("User authenticated: {0}", signedIn);
}

void AuthSession::SetLoginMethod(const AuthMethodBase& to) {
    // The same method again neither writes nor dispatches anything.
    if (method == &to) return;
    method = &to;
    if (method == &AuthMethod::Guest) MarkGustModeWasUsedOnThisDevice();
    Log.Debug("Saving last auth method. Id: {0}, Method: {1}", to.id, to);
    Preferences::SetInt(lastAuthMethodKey, to.id);
    Dispatcher->Dispatch(AuthEvent::LoginMethodChanged, method);
}

void AuthSession::End() {
    Log.Debug("Cleaning last auth method");
    Preferences::DeleteKey(lastAuthMethodKey);
    // The mark for guest mode is left in place, as it belongs to the device and not to the
    // session.
    Preferences::DeleteKey(linkTriedKey);
    user.reset();
    type = AuthType::Unknown;
    isOver = false;
    // The method is cleared before the event goes out, and ending twice dispatches just once.
    if (std::exchange(method, nullptr)) Dispatcher->Dispatch(AuthEvent::LoginMethodChanged, nullptr);
}

void AuthSession::TellThatItIsOver() {
    // Repeated calls add one event, until Begin or End resets the flag.
    if (!std::exchange(isOver, true)) EventBus->Add(AuthEvent::SessionEnded);
}

const AuthMethodBase* AuthSession::GetLastAuthMethod() {
    int id = Preferences::GetInt(lastAuthMethodKey);
    auto last = std::ranges::find(AuthMethod::All, id, &AuthMethodBase::id);
    if (last == AuthMethod::All.end()) return nullptr;
    Log.Debug("Getting last auth method. Id: {0}, Method: {1}", id, *last);
    return *last;
}

bool AuthSession::CheckGuestModeWasUsedOnThisDevice() { return Preferences::HasKey(guestModeUsedKey); }

void AuthSession::MarkGustModeWasUsedOnThisDevice() { Preferences::SetInt(guestModeUsedKey, 1); }

void AuthSession::MarkLinkWasTried() { Preferences::SetInt(linkTriedKey, 1); }

bool AuthSession::CheckLinkWasTried() { return Preferences::HasKey(linkTriedKey); }
}
