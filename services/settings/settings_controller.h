#pragma once
#include <exception>
#include "framework/core/event.h"
#include "services/settings/setting.h"

namespace services {

enum class SettingsErrorCode {
    None = 0,
    SettingsNotInitialized = 1,
    DeviceSettingsAlreadyLoaded = 2,
    UserSettingsAlreadyLoaded = 3,
    Exception = 100
};

// How the loading of a set ended.
struct SettingsResult {
    SettingType settingsType = SettingType::Device;
    SettingsErrorCode errorCode = SettingsErrorCode::None;
    std::exception_ptr exception; // with SettingsErrorCode::Exception
    bool isError() const { return errorCode != SettingsErrorCode::None; }
    std::exception_ptr ToException() const; // null when it is no error
};

struct SettingsEvent {
    inline static constexpr Event<SettingsResult> LoadResult{type<SettingsEvent>, "LoadResult"};
    inline static constexpr Event<SettingType> Unload{type<SettingsEvent>, "Unload"};
    inline static constexpr Event<SettingType> Reset{type<SettingsEvent>, "Reset"};
    inline static constexpr Event<const SettingBase*> Changed{type<SettingsEvent>, "Changed"};
};

// The device's settings and those of the signed-in user, each set in a file of its own. They are saved a second
// after a change and when the app is paused, restarts or quits, and a user's also before they leave memory. Touching a set that is not
// loaded throws.
class ISettingsController {
public:
    virtual ~ISettingsController() = default;
    virtual bool Initialized() const = 0;
    virtual bool DeviceSettingsLoaded() const = 0;
    virtual bool UserSettingsLoaded() const = 0;
    virtual QString UserId() const = 0; // null while no user's settings are loaded

    virtual void Initialize(const SettingsTable& settings) = 0; // once
    // These two also dispatch their result. A damaged file fails the load and is set aside, so the next try succeeds.
    virtual SettingsResult LoadDeviceSettings() = 0;
    virtual SettingsResult LoadUserSettings(const QString& userId) = 0;
    virtual void UnloadUserSettings() = 0;
    virtual bool CheckDeviceSettingsWasEverChanged() const = 0;

    virtual bool CheckSettingSet(const SettingBase& setting) const = 0;
    template <class T> T Get(const Setting<T>& setting) const { return setting.Unbox(GetValue(setting)); }
    template <class T> void Set(const Setting<T>& setting, std::type_identity_t<T> value) { SetValue(setting, setting.Box(value)); }
    virtual void Reset(SettingType type) = 0;
    virtual void Save(SettingType type) = 0;

protected:
    // The value is of the same kind as the setting's default.
    virtual SettingValue GetValue(const SettingBase& setting) const = 0;
    virtual void SetValue(const SettingBase& setting, SettingValue value) = 0;
};
}
