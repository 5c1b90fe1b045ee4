#pragma once
#include "accounts/auth/internal/auth_flow.h"
#include "services/config/config_controller.h"

namespace accounts {

// Sends the mail that verifies the account's address, and asks whether its link was followed.
class EmailVerification final : public AuthFlow {
public:
    bool CheckVerificationAvailable();
    bool CheckVerificationMessageSendingAvailable(qint64& availableInSeconds);
    void SendVerificationMessage();
    void RefreshUserVerifiedStatus();

private:
    Inject<services::IConfigController> ConfigController{this};
    Inject<IInjectionBinder> InjectionBinder{this};

    qint64 LastMessageTimestamp();
};
}
