/*
 * Tells the platform, device type and orientations, and announces changes to them. PostConstruct
 * takes the first values from the device profile and starts a repeated Check, which also runs when
 * the application resumes. Check compares the profile with what was last announced, stores the new
 * value and only then dispatches, so a listener that asks the controller gets the new one.
 */
#include "engine_layer/internal/device_controller.h"
#include "engine/device/device.h"
#include "engine/scene/stage.h"
#include "engine_layer/app_controller.h"

static DeviceType deviceTypeOf(DevicePlatform platform) {
    switch (platform) {
        case DevicePlatform::iOS:
        case DevicePlatform::Android:
            // The one case whose answer can change while the platform stays the same, which is why
            // Check works out the type again.
            return Device::Now().Profile().HasTabletScreen() ? DeviceType::Tablet : DeviceType::Phone;
        case DevicePlatform::WebGL:
        case DevicePlatform::OSX:
        case DevicePlatform::Windows:
        case DevicePlatform::Linux:
            return DeviceType::Desktop;
        case DevicePlatform::XboxOne:
        case DevicePlatform::PS4:
        case DevicePlatform::PS5:
        case DevicePlatform::Switch:
            return DeviceType::Console;
        case DevicePlatform::tvOS:
            return DeviceType::TV;
        default:
            throw std::runtime_error(Format("Unsupported platform: {0}", platform).toStdString());
    }
}

// `Any` matches on either side by itself: `Any` with `Phone` fits phones of whatever platform. The
// leading `::` picks the type, as the class has methods of the same names.
bool IDeviceController::Fits(::DevicePlatform platform, ::DeviceType kind) const {
    return (platform == ::DevicePlatform::Any || platform == DevicePlatform()) && (kind == ::DeviceType::Any || kind == DeviceType());
}

void IDeviceController::ThrowNoConfiguration() const {
    auto message = Format("No suitable configuration found: platform: {0} device: {1}", DevicePlatform(), DeviceType());
    throw std::runtime_error(message.toStdString());
}

void DeviceControllerRuntime::PostConstruct() {
    auto& profile = Device::Now().Profile();
    platform = profile.platform;
    deviceType = deviceTypeOf(platform);
    orientation = profile.orientation;
    screenOrientation = profile.screenOrientation;
    Log.Debug("Platform: {0} DeviceType: {1}", platform, deviceType);
    Log.Debug("Diagonal: {0} AspectRatio: {1}", float(profile.Diagonal()), float(profile.AspectRatio()));
    EventMap->Map(AppEvent::Pause, this, &DeviceControllerRuntime::OnPause);
    Log.Debug("StartCheck");
    auto check = [this] { Stage::Guard("device check", [&] { Check(); }); }; // a listener's error must not end the watch
    checkCall = AsyncResolver->IntervalCall({this, check}, OrientationCheckTimeout);
}

void DeviceControllerRuntime::PreDestroy() {
    Log.Debug("StopCheck");
    // The interval repeats until it is cancelled, so the watch has to be ended here.
    AsyncResolver->CancelCall(checkCall);
}

void DeviceControllerRuntime::SetAvailableOrientations(::DeviceScreenOrientation set) {
    // The new set is stored in the same step as it is compared; an unchanged one does not reach
    // the device.
    if (std::exchange(available, set) == set) return;
    Log.Debug("Setting available orientations: {0}", set);
    Device::Now().AllowOrientations(set);
    screenOrientation = Device::Now().Profile().screenOrientation; // whoever asks before the next check must not hear of the old one
}

void DeviceControllerRuntime::OnPause(bool paused) {
    // Orientation may have changed during the pause, so resuming checks at once instead of waiting
    // for the interval.
    if (!paused) Check();
}

void DeviceControllerRuntime::Check() {
    auto& profile = Device::Now().Profile();
    if (auto now = deviceTypeOf(platform); now != deviceType) {
        Log.Debug("Device Type Changed: {0}", now);
        deviceType = now;
        EventMap->Dispatch(DeviceEvent::DeviceTypeChanged, now);
    }
    // Compared with the announced value, not with `orientation`, which PostConstruct fills without
    // an event.
    if (auto now = profile.orientation; now != announcedOrientation) {
        Log.Debug("Device orientation chanced: {0}", now);
        orientation = announcedOrientation = now;
        EventMap->Dispatch(DeviceEvent::DeviceOrientationChanged, now);
    }
    // SetAvailableOrientations may have changed `screenOrientation` already. If it went from
    // portrait to landscape there, the announced value is still portrait, so the event is sent
    // here all the same.
    if (auto now = profile.screenOrientation; now != announcedScreenOrientation) {
        Log.Debug("Screen orientation changed: {0}", now);
        screenOrientation = announcedScreenOrientation = now;
        EventMap->Dispatch(DeviceEvent::ScreenOrientationChanged, now);
    }
}
