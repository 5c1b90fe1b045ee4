#pragma once
#include "accounts/customer_id/customer_id_controller.h"
#include "accounts/user/user_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/server/server_commands.h"

namespace accounts {

class CustomerIdController final : public Object, public ICustomerIdController {
    void PostConstruct() override;

    QString CustomerId() const override { return customerId; }
    bool IsLoaded() const override { return isLoaded; }
    void LoadCustomerId() override;
    void ResetLocalCustomerId() override;

    void OnServerAnswer(const services::UserGetCIDCommand& command);
    void OnUserLoggedIn();
    void Store(const QString& id);

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<services::IServerController> ServerController{this};
    Inject<IInjectionBinder> InjectionBinder{this};
    QString customerId;
    bool isLoaded = false;
};
}
