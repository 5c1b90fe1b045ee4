#include "accounts/devices/internal/devices_controller.h"
#include "engine/device/device.h"
#include "services/platform/build_info.h"

namespace accounts {

constexpr bool deviceIsEditor = false; // this engine has no editor to run in

void DevicesController::PostConstruct() {
    EventMap->Map(UserDataEvent::LoadSuccess, this, &DevicesController::Load);
    EventMap->Map(UserDataEvent::Unloaded, this, [this] { Log.Debug("user data unloaded"); });
    EventMap->Map(services::NotificationsEvent::TokenAdded, this, &DevicesController::OnTokenAdded);
    if (UserDataController->IsLoaded()) Load();
}

void DevicesController::Load() {
    Log.Debug("User data loaded");
    const QString id = Device::Now().Id(), model = Device::Now().Profile().model;
    const QString appVersion = Format("{0}.{1}", AppController->Version(), services::BuildNumber::Get());
    Log.Debug("Current device: {0} {1}", id, model);

    UserDevices& devices = UserDataController->Data()->Devices;
    Log.Debug("Loaded devices: {0}", devices.Devices().size());
    devices.RemoveDuplicatedModels(model);
    Log.Debug("Devices after duplicates check: {0}", devices.Devices().size());

    const QString token = NotificationsController->TryGetToken(services::NotificationsTokenType::MessagingDeviceToken).value_or(QString());
    if (auto* current = Current()) {
        Update(*current, token, appVersion);
    } else {
        devices.AddDeviceInfo(UserDeviceInfo::Current(id, token, appVersion, deviceIsEditor));
        Log.Debug("Device added to user devices. DID: {0}", id);
    }
    Log.Debug("Current device: {0}", Current()->Id());
}

void DevicesController::Update(UserDeviceInfo& current, const QString& token, const QString& appVersion) {
    if (current.TryUpdateNotificationsToken(token)) Log.Debug("Device notification token updated");
    if (current.TryUpdateAppVersion(appVersion)) {
        Log.Debug("Device app version updated");
        EventMap->Dispatch(DevicesEvent::AppVersionUpdateDetected);
    }
    if (current.TryUpdateIsEditor(deviceIsEditor)) Log.Debug("Device is editor marker updated");
    if (current.TryUpdateDeviceInfo()) Log.Debug("Device info updated");
}

UserDeviceInfo* DevicesController::Current() const {
    if (!UserDataController->IsLoaded()) return nullptr;
    UserDevices& devices = UserDataController->Data()->Devices;
    auto* byId = devices.TryGetDeviceInfoById(Device::Now().Id());
    return byId ? byId : devices.TryGetDeviceInfoByModel(Device::Now().Profile().model);
}

void DevicesController::OnTokenAdded(services::NotificationsTokenType type, const QString& token) {
    Log.Debug("Notifications token added: {0}", type);
    if (type == services::NotificationsTokenType::MessagingDeviceToken && Current() && Current()->TryUpdateNotificationsToken(token))
        Log.Debug("Token updated in the current device info");
}
}
