#pragma once
#include <QString>
#include <variant>
#include <vector>

namespace services {

enum class SettingType {
    Device = 1, // one set for the installation
    User = 2,   // one set for each user
    All = 3     // names both sets; no setting is of this type
};

// What a set holds for a key. An enumeration is kept as its number.
using SettingValue = std::variant<bool, int, float>;

// A setting, whatever its value's type. Compared by identity.
class SettingBase {
public:
    SettingBase(const SettingBase&) = delete;
    QString ToString() const { return QString::fromLatin1(key); }
    constexpr const SettingValue& BoxedDefault() const { return defaultValue; }
    const SettingType type;
    const char* const key;

protected:
    constexpr SettingBase(SettingType t, const char* k, SettingValue value) : type(t), key(k), defaultValue(value) {}
    SettingValue defaultValue;
};

using SettingsTable = std::vector<const SettingBase*>;

// T is bool, int, float or an enumeration.
template <class T> class Setting : public SettingBase {
    using Stored = std::conditional_t<std::is_enum_v<T>, int, T>;

public:
    static constexpr SettingValue Box(T value) { return static_cast<Stored>(value); }
    static constexpr T Unbox(const SettingValue& value) { return static_cast<T>(std::get<Stored>(value)); }
    constexpr T DefaultValue() const { return Unbox(defaultValue); }
    void SetDefaultValue(T value) { defaultValue = Box(value); }

protected:
    constexpr Setting(SettingType t, const char* k, T value) : SettingBase(t, k, Box(value)) {}
};

template <class T> struct DeviceSetting final : Setting<T> {
    constexpr DeviceSetting(const char* k, T value) : Setting<T>(SettingType::Device, k, value) {}
};

template <class T> struct UserSetting final : Setting<T> {
    constexpr UserSetting(const char* k, T value) : Setting<T>(SettingType::User, k, value) {}
};
}
