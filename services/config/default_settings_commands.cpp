#include "app/config/default_settings_commands.h"
#include "engine/device.h"
#include "ui/settings/settings.h"

namespace app {
namespace {
ui::StreamingResolution defaultVideoQuality(records::VideoQualityStrategy strategy) {
    using enum ui::StreamingResolution;
    switch (strategy) {
        case records::VideoQualityStrategy::RamDependent:
            return Device::Now().Profile().memoryMb < 4096 ? x720p_HD : x1080p_FHD;
        case records::VideoQualityStrategy::Auto:
            return Adaptive;
        case records::VideoQualityStrategy::X720:
            return x720p_HD;
        default:
            return x1080p_FHD;
    }
}
}

void TrySetThemeSettingCommand::Execute() {
    if (SettingsController->CheckDeviceSettingsWasEverChanged()) return;
    const auto theme = ConfigController->Config().Features.DefaultTheme;
    SettingsController->Set(ui::Settings::Theme, theme);
    Log.Debug("Default theme setting set to: {0}", theme);
}

void SettingsSetDefaultVideoSettingsCommand::Execute() {
    const auto& features = ConfigController->Config().Features;
    const auto quality = SettingsController->Get(ui::Settings::VideoQuality);
    const bool withdrawn = quality == ui::StreamingResolution::Adaptive && !features.AutoVideoQualityEnabled;
    if (quality == ui::StreamingResolution::Default || withdrawn)
        SettingsController->Set(ui::Settings::VideoQuality, defaultVideoQuality(features.DefaultVideoQuality));
}
}
