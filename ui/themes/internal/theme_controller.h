/*
 * Chooses the look from the stored setting and the device, and hands it to the static Theme.
 * Initialize makes the first choice and then listens to both sources, which lead to Update.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "services/settings/settings_controller.h"
#include "ui/themes/theme.h"
#include "ui/themes/theme_controller.h"

namespace ui {

class ThemeController final : public Object, public IThemeController {
    bool Initialized() const override { return initialized; }
    void Initialize() override;
    void Update() override;
    ThemeType Choose() const;

    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<services::ISettingsController> SettingsController{this};
    /* Until this is set, Update only logs an error and leaves the theme alone. */
    bool initialized = false;
};
}
