/*
 * Defines the one object for each way to sign in, and the table that lists them by id.
 */
#include "accounts/auth/auth_method.h"
#include "engine/cloud/identity/credential.h"

namespace accounts {

// Constant initialisation lets the static initialisers of other files use these objects, in
// whatever order those run.
constinit const AuthMethod AuthMethod::AppleId{1, AuthMethodType::AppleId, "AppleId", "apple", ProviderId::Apple};
constinit const AuthMethod AuthMethod::GoogleSignIn{2, AuthMethodType::GoogleSignIn, "Google SignIn", "google", ProviderId::Google};
constinit const AuthMethodWithPassword AuthMethod::EmailPassword{3, AuthMethodType::EmailPassword, "Email & Password", "email",
                                                                 ProviderId::Password};
constinit const AuthMethod AuthMethod::Guest{4, AuthMethodType::Guest, "Guest", "guest", nullptr};
constinit const AuthMethod AuthMethod::Facebook{5, AuthMethodType::Facebook, "Facebook", "facebook", ProviderId::Facebook};

// An entry stands at its id less one: Guest, with id 4, is at index 3.
constinit const std::array<const AuthMethodBase*, 5> AuthMethod::All{&AppleId, &GoogleSignIn, &EmailPassword, &Guest, &Facebook};
}
