#pragma once
#include <QString>
#include <optional>
#include "framework/core/callback.h"

// How a sign-in at a provider ended.
enum class ProviderStatus {
    Success = 0,
    ApiNotConnected = 1,
    Cancelled = 2,
    Interrupted = 3,
    InvalidAccount = 4,
    Timeout = 5,
    DeveloperError = 6,
    InternalError = 7,
    NetworkError = 8,
    Error = 9
};

struct ProviderLogin {
    QString userId;
    QString token; // what the identity service takes as proof
};

// Google's and Facebook's own sign-in on the device, each by its ProviderId. A sign-in answers once, in a later frame,
// and lasts from run to run.
class ISignInProviders {
public:
    using OnAnswer = Callback<ProviderStatus>;
    virtual ~ISignInProviders() = default;
    virtual std::optional<ProviderLogin> Current(const QString& providerId) const = 0;
    virtual void SignIn(const QString& providerId, const OnAnswer& onAnswer) = 0;         // with the provider's dialogue
    virtual void SignInSilently(const QString& providerId, const OnAnswer& onAnswer) = 0; // a new token for who is signed in
    virtual void SignOut(const QString& providerId) = 0;                                  // throws StorageException
};
