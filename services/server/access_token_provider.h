#pragma once
#include <QString>
#include "framework/core/callback.h"

namespace services {

// Where the server client gets its bearer token. Bound by whoever knows the signed-in user.
class IAccessTokenProvider {
public:
    virtual ~IAccessTokenProvider() = default;
    // Answers once, at once or after a refresh; with a null text when nobody is signed in.
    virtual void GetAccessToken(const Callback<QString>& onComplete) = 0;
    // The server has refused the token, however fresh it looked.
    virtual void OnTokenRefused() = 0;
};
}
