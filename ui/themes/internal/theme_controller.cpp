#include "ui/themes/internal/theme_controller.h"
#include "engine/device.h"
#include "framework/engine_layer/app_controller.h"
#include "ui/settings/settings.h"

namespace ui {

void ThemeController::Initialize() {
    if (initialized) return Log.Warn("Already initialized");
    Theme::SetTheme(Choose());
    initialized = true;
    EventMap->Map(AppEvent::Pause, this, [this](bool paused) {
        if (!paused) Update();
    });
    EventMap->Map(AppEvent::Focus, this, [this](bool focused) {
        if (focused) Update();
    });
    EventMap->Map(SettingsEvent::Changed, this, [this](const SettingBase* setting) {
        if (setting == &Settings::Theme) Update();
    });
}

void ThemeController::Update() {
    if (!initialized) return Log.Error("Not initialized");
    Theme::SetTheme(Choose());
}

// A number that is no theme setting counts as Auto: it comes from a file, and would otherwise fail every start.
ThemeType ThemeController::Choose() const {
    auto setting = SettingsController->Get(Settings::Theme);
    bool dark = setting == ThemeSetting::Dark || (setting != ThemeSetting::Light && Device::Now().Profile().darkMode);
    Log.Debug("Current theme setting: {0}", setting);
    Log.Debug("Current theme: {0}", dark ? "Dark" : "Light");
    return dark ? ThemeType::Dark : ThemeType::Light;
}
}
