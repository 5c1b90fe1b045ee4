#pragma once
#include "accounts/user_data/user_devices.h"
#include "framework/core/event.h"

namespace accounts {

struct DevicesEvent {
    inline static constexpr Event<> AppVersionUpdateDetected{type<DevicesEvent>, "AppVersionUpdateDetected"};
};

// Keeps the record of this device among the user's up to date. Both are null while no user's data are loaded.
class IDevicesController {
public:
    virtual ~IDevicesController() = default;
    virtual const UserDevices* Devices() const = 0;
    virtual const UserDeviceInfo* CurrentDeviceInfo() const = 0;
};
}
