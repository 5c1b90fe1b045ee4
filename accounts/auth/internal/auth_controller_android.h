#pragma once
#include "accounts/auth/internal/auth_controller_base.h"
#include "engine/cloud/identity/sign_in_providers.h"

namespace accounts {

// The session with the methods that Android has.
class AuthControllerAndroid final : public AuthControllerBase {
    Inject<AuthProcessors> Processors{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ISignInProviders> Providers{this};

    void PostConstruct() override;
    bool CheckMethodAvailable(const AuthMethodBase& method) const override;
    QString TryGetUserFacebookId() const override;
};
}
