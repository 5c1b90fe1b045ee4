#pragma once
#include "engine/cloud/identity/identity.h"
#include "ui/popups/generic_popup_data.h"

namespace accounts {

// Whether a failure is about what was typed: without a network, or when the service is at fault, the same may be right.
inline bool isRefusal(AuthError reason) {
    using enum AuthError;
    return reason != Failure && reason != NetworkRequestFailed && reason != TooManyRequests && reason != InvalidApiKey;
}

// The message after a failed request: accountFailureMessage("Sign in").
inline ui::GenericPopupData accountFailureMessage(const QString& what) {
    return ui::GenericPopupData::New("Oops!\nSomething went wrong", what + " failed due to an error.\nPlease try again.");
}

// The same where another try would end alike: the address belongs to an account with another way to sign in.
inline ui::GenericPopupData signInFailureMessage(const std::exception_ptr& error, const QString& what) {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const IdentityException& refusal) {
        if (refusal.reason == AuthError::AccountExistsWithDifferentCredentials)
            return ui::GenericPopupData::New("You sign in another way",
                                             "There is an account with this email already. "
                                             "Please sign in the way you chose for it.");
    } catch (...) {}
    return accountFailureMessage(what);
}
}
