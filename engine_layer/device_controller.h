#pragma once
#include "engine/device/device_profile.h"
#include "framework/core/event.h"

enum class DeviceType { Unknown = 0, Any = 1, Phone = 2, Tablet = 4, Desktop = 8, Console = 16, TV = 32 };

struct DeviceEvent {
    inline static constexpr Event<DeviceType> DeviceTypeChanged{type<DeviceEvent>, "DeviceTypeChanged"};
    inline static constexpr Event<DeviceOrientation> DeviceOrientationChanged{type<DeviceEvent>, "DeviceOrientationChanged"};
    inline static constexpr Event<DeviceScreenOrientation> ScreenOrientationChanged{type<DeviceEvent>, "ScreenOrientationChanged"};
};

// The base of a record that holds for some devices only.
struct IDeviceDependentConfiguration {
    ::DevicePlatform DevicePlatform = ::DevicePlatform::Any;
    ::DeviceType DeviceType = ::DeviceType::Any;
};

// The kind of device and how it is turned, looked at five times a second. The first look announces both orientations.
class IDeviceController {
public:
    virtual ~IDeviceController() = default;
    virtual ::DevicePlatform DevicePlatform() const = 0;
    virtual ::DeviceType DeviceType() const = 0;
    virtual ::DeviceOrientation DeviceOrientation() const = 0;
    virtual ::DeviceScreenOrientation DeviceScreenOrientation() const = 0;
    virtual ::DeviceScreenOrientation AvailableOrientations() const = 0;
    virtual void SetAvailableOrientations(::DeviceScreenOrientation set) = 0;

    bool IsMobile() const { return IsPhone() || IsTablet(); }
    bool IsDesktop() const { return DeviceType() == ::DeviceType::Desktop; }
    bool IsConsole() const { return DeviceType() == ::DeviceType::Console; }
    bool IsTV() const { return DeviceType() == ::DeviceType::TV; }
    bool IsPhone() const { return DeviceType() == ::DeviceType::Phone; }
    bool IsTablet() const { return DeviceType() == ::DeviceType::Tablet; }
    bool IsWeb() const { return DevicePlatform() == ::DevicePlatform::WebGL; }

    // The first whose members DevicePlatform and DeviceType fit this device. Throws when none does.
    template <class List> const auto& GetConfiguration(const List& configurations) const {
        for (auto& c : configurations)
            if (Fits(c.DevicePlatform, c.DeviceType)) return c;
        ThrowNoConfiguration();
    }

private:
    bool Fits(::DevicePlatform platform, ::DeviceType kind) const;
    [[noreturn]] void ThrowNoConfiguration() const;
};
