#pragma once
#include <QString>
#include <variant>
#include <vector>

namespace services {

enum class SettingType {
    Device = 1, // one set for the installation
    User = 2,   // one set for each user of this device
    All = 3     // names both sets; no setting is of this type
};

// What a set holds for a key. An enumeration is kept as its number.
using SettingValue = std::variant<bool, int, float>;

class SettingBase;
using SettingsTable = std::vector<const SettingBase*>;

// A setting, whatever its value's type. Compared by identity. It enters itself into its table.
class SettingBase {
public:
    SettingBase(const SettingBase&) = delete;
    QString ToString() const { return QString::fromLatin1(key); }
    constexpr const SettingValue& BoxedDefault() const { return defaultValue; }
    const SettingType type;
    const char* const key;

protected:
    SettingBase(SettingsTable& table, SettingType t, const char* k, SettingValue value) : type(t), key(k), defaultValue(value) {
        table.push_back(this);
    }
    SettingValue defaultValue;
};

// T is bool, int, float or an enumeration.
template <class T> class Setting : public SettingBase {
    using Stored = std::conditional_t<std::is_enum_v<T>, int, T>;

public:
    static constexpr SettingValue Box(T value) { return static_cast<Stored>(value); }
    static constexpr T Unbox(const SettingValue& value) { return static_cast<T>(std::get<Stored>(value)); }
    constexpr T DefaultValue() const { return Unbox(defaultValue); }
    void SetDefaultValue(T value) { defaultValue = Box(value); }

protected:
    Setting(SettingsTable& table, SettingType t, const char* k, T value) : SettingBase(table, t, k, Box(value)) {}
};

template <class T> struct DeviceSetting final : Setting<T> {
    DeviceSetting(SettingsTable& table, const char* k, T value) : Setting<T>(table, SettingType::Device, k, value) {}
};

template <class T> struct UserSetting final : Setting<T> {
    UserSetting(SettingsTable& table, const char* k, T value) : Setting<T>(table, SettingType::User, k, value) {}
};
}
