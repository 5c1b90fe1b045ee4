#pragma once
#include <list>
#include "accounts/user_data/user_data_node.h"

namespace accounts {

// One device that the user has used.
class UserDeviceInfo {
public:
    static UserDeviceInfo Current(const QString& id, const QString& notificationsToken, const QString& appVersion, bool isEditor);

    const QString& Id() const { return id; }
    const QString& Model() const { return model; }
    const QString& OperatingSystem() const { return operatingSystem; }
    int RamMb() const { return ramMb; }
    const QString& NotificationsToken() const { return notificationsToken; }
    const QString& AppVersion() const { return appVersion; }
    bool IsEditor() const { return isEditor; }

    // Each says whether it changed something.
    bool TryUpdateNotificationsToken(const QString& token); // a blank one is not taken
    bool TryUpdateAppVersion(const QString& version) { return TryUpdate(appVersion, version); }
    bool TryUpdateIsEditor(bool editor) { return TryUpdate(isEditor, editor); }
    bool TryUpdateDeviceInfo(); // from the device that the app runs on

    int Changes() const { return changes; }
    void Members(records::Fields& f);

private:
    template <class T> bool TryUpdate(T& member, const T& value) {
        if (member == value) return false;
        member = value;
        ++changes;
        return true;
    }

    QString id;
    QString model;
    QString operatingSystem;
    int ramMb = 0;
    QString notificationsToken;
    QString appVersion;
    bool isEditor = false;
    int changes = 0;
};

// A change of one of its records is a change of the node.
class UserDevices final : public UserDataNode {
public:
    const std::list<UserDeviceInfo>& Devices() const { return devices; }
    // The first such record, or null.
    UserDeviceInfo* TryGetDeviceInfoById(const QString& id);
    UserDeviceInfo* TryGetDeviceInfoByModel(const QString& model);
    void AddDeviceInfo(const UserDeviceInfo& info);    // unless its id is known
    void RemoveDuplicatedModels(const QString& model); // the last one stays

    int Changes() const override;
    const char* DtoKey() const override { return "devices"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    std::list<UserDeviceInfo> devices;
};
}
