#pragma once
#include "accounts/devices/devices_controller.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/notifications/notifications_controller.h"

namespace accounts {

class DevicesController final : public Object, public IDevicesController {
public:
    const UserDevices* Devices() const override { return UserDataController->IsLoaded() ? &UserDataController->Data()->Devices : nullptr; }
    const UserDeviceInfo* CurrentDeviceInfo() const override { return Current(); }

private:
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IAppController> AppController{this};
    Inject<IUserDataController> UserDataController{this};
    Inject<services::INotificationsController> NotificationsController{this};

    void PostConstruct() override;
    void Load();
    void Update(UserDeviceInfo& current, const QString& token, const QString& appVersion);
    UserDeviceInfo* Current() const; // by its id, or else by its model
    void OnTokenAdded(services::NotificationsTokenType type, const QString& token);
};
}
