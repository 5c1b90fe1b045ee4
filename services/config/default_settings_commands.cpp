/*
 * Gives device settings their first value from the configuration or from the device's own profile.
 * Each command first looks at what is stored and writes only if its test allows it, so it can run
 * at every start without undoing a choice.
 */
#include "services/config/default_settings_commands.h"
#include "engine/device/device.h"
#include "services/settings/settings.h"

namespace services {
namespace {
StreamingResolution defaultVideoQuality(records::VideoQualityStrategy strategy) {
    using enum StreamingResolution;
    switch (strategy) {
        case records::VideoQualityStrategy::RamDependent:
            // 3072 MB gives 720p, while exactly 4096 MB already gives full HD.
            return Device::Now().Profile().memoryMb < 4096 ? x720p_HD : x1080p_FHD;
        case records::VideoQualityStrategy::Auto:
            return Adaptive;
        case records::VideoQualityStrategy::X720:
            return x720p_HD;
        // Full HD is also the answer to a strategy that has no case here.
        default:
            return x1080p_FHD;
    }
}
}

void TrySetThemeSettingCommand::Execute() {
    if (SettingsController->CheckDeviceSettingsWasEverChanged()) return;
    const auto theme = ConfigController->Config().Features.DefaultTheme;
    SettingsController->Set(Settings::Theme, theme);
    Log.Debug("Default theme setting set to: {0}", theme);
}

void SettingsSetDefaultGraphicsSettingsCommand::Execute() {
    using enum GraphicsLevel;
    if (const auto level = SettingsController->Get(Settings::GraphicsLevel); level >= Low && level <= High) return;
    const auto& device = Device::Now().Profile();
    // iOS gets High whatever its memory. Elsewhere 3072 MB gives Low and 4096 MB gives Medium;
    // High is left for the user to pick.
    SettingsController->Set(Settings::GraphicsLevel, device.platform == DevicePlatform::iOS ? High : device.memoryMb < 4096 ? Low : Medium);
}

void SettingsSetDefaultVideoSettingsCommand::Execute() {
    const auto& features = ConfigController->Config().Features;
    const auto quality = SettingsController->Get(Settings::VideoQuality);
    const bool withdrawn = quality == StreamingResolution::Adaptive && !features.AutoVideoQualityEnabled;
    if (quality == StreamingResolution::Default || withdrawn)
        SettingsController->Set(Settings::VideoQuality, defaultVideoQuality(features.DefaultVideoQuality));
}
}
