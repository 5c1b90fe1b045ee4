#include "ui/themes/internal/theme_controller.h"
#include "engine/device/device.h"
#include "services/settings/settings.h"

namespace ui {

void ThemeController::Initialize() {
    if (initialized) return Log.Warn("Already initialized");
    Theme::SetTheme(Choose());
    initialized = true;
    Device::Now().OnChanged.Add({this, &ThemeController::Update}); // the desktop may say only later that it is dark
    EventMap->Map(services::SettingsEvent::Changed, this, [this](const services::SettingBase* setting) {
        if (setting == &services::Settings::Theme) Update();
    });
}

void ThemeController::Update() {
    if (!initialized) return Log.Error("Not initialized");
    Theme::SetTheme(Choose());
}

// A number that is no theme setting counts as Auto: it comes from a file, and would otherwise fail every start.
ThemeType ThemeController::Choose() const {
    auto setting = SettingsController->Get(services::Settings::Theme);
    bool dark = setting == services::ThemeSetting::Dark || (setting != services::ThemeSetting::Light && Device::Now().Profile().darkMode);
    Log.Debug("Current theme setting: {0}", setting);
    Log.Debug("Current theme: {0}", dark ? "Dark" : "Light");
    return dark ? ThemeType::Dark : ThemeType::Light;
}
}
