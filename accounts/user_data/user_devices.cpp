#include "accounts/user_data/user_devices.h"
#include <algorithm>
#include "engine/device/device.h"

namespace accounts {

UserDeviceInfo UserDeviceInfo::Current(const QString& id, const QString& notificationsToken, const QString& appVersion, bool isEditor) {
    UserDeviceInfo info;
    info.id = id;
    info.notificationsToken = notificationsToken;
    info.appVersion = appVersion;
    info.isEditor = isEditor;
    info.TryUpdateDeviceInfo();
    return info;
}

bool UserDeviceInfo::TryUpdateNotificationsToken(const QString& token) {
    return !token.trimmed().isEmpty() && TryUpdate(notificationsToken, token);
}

bool UserDeviceInfo::TryUpdateDeviceInfo() {
    const DeviceProfile& device = Device::Now().Profile();
    const int changesBefore = changes;
    TryUpdate(model, device.model);
    TryUpdate(operatingSystem, device.operatingSystem);
    TryUpdate(ramMb, device.memoryMb);
    return changes != changesBefore;
}

void UserDeviceInfo::Members(records::Fields& f) {
    f("id", id, records::Merge::Key);
    f("model", model);
    f("os", operatingSystem);
    f("ram", ramMb);
    f("notifications_token", notificationsToken);
    f("app_version", appVersion);
    f("is_editor", isEditor);
}

UserDeviceInfo* UserDevices::TryGetDeviceInfoById(const QString& id) {
    const auto found = std::ranges::find(devices, id, &UserDeviceInfo::Id);
    return found == devices.end() ? nullptr : &*found;
}

UserDeviceInfo* UserDevices::TryGetDeviceInfoByModel(const QString& model) {
    const auto found = std::ranges::find(devices, model, &UserDeviceInfo::Model);
    return found == devices.end() ? nullptr : &*found;
}

void UserDevices::AddDeviceInfo(const UserDeviceInfo& info) {
    if (TryGetDeviceInfoById(info.Id())) return;
    devices.push_back(info);
    SetDirty();
}

void UserDevices::RemoveDuplicatedModels(const QString& model) {
    while (std::ranges::count(devices, model, &UserDeviceInfo::Model) > 1) {
        const auto first = std::ranges::find(devices, model, &UserDeviceInfo::Model);
        SetDirty(first->Changes() + 1); // the node's count must not fall when the record's leaves it
        devices.erase(first);
    }
}

int UserDevices::Changes() const {
    int count = UserDataNode::Changes();
    for (const UserDeviceInfo& device : devices) count += device.Changes();
    return count;
}

QJsonValue UserDevices::ToJson() const { return records::toJson(*this); }

void UserDevices::Members(records::Fields& f) { f("devices", devices); }
}
