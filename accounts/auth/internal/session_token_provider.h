#pragma once
#include "accounts/auth/auth_controller.h"
#include "framework/core/injection.h"
#include "services/server/access_token_provider.h"

namespace accounts {

// Gives the server client the session's token.
class SessionTokenProvider final : public Object, public services::IAccessTokenProvider {
    Inject<IAuthController> AuthController{this};
    void GetAccessToken(const Callback<QString>& onComplete) override { AuthController->GetAccessToken(onComplete); }
    void OnTokenRefused() override { AuthController->RefreshAccessToken(false, true); } // which shows whether the session is over
};
}
