#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/support/support_controller.h"
#include "accounts/user/user_controller.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/server/server_controller.h"

namespace accounts {

class SupportController final : public Object, public ISupportController {
public:
    bool RatingIsValid(int rating) const override { return rating >= 0 && rating <= 5; }
    bool TagsAreValid(int count) const override { return count >= 1; }
    void SubmitRequest(const SupportRequest& request) override;
    bool TryCopyLastRequestToBuffer(const RequestFilterDelegate& filter) override;

private:
    Logger Log{this, LogLevel::Warning};
    Inject<IAppController> AppController{this};
    Inject<IAuthController> AuthController{this};
    Inject<IUserController> UserController{this};
    Inject<services::IServerController> ServerController{this};
    Inject<IEventMap> EventMap{this};

    QString ComposeHtml(const SupportRequest& request) const;
    void Fail(SupportFailReason reason, const QString& message);
    SupportRequest lastRequest;
    QString lastSender;
};
}
