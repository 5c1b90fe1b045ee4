#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"

// Device settings whose first value comes from the configuration.
namespace services {

// Only until any device setting has been saved.
class TrySetThemeSettingCommand final : public Command<> {
    Logger Log{this, LogLevel::Warning};
    Inject<ISettingsController> SettingsController{this};
    Inject<IConfigController> ConfigController{this};
    void Execute() override;
};

// When no level was chosen, or the stored one is none of the three.
class SettingsSetDefaultGraphicsSettingsCommand final : public Command<> {
    Inject<ISettingsController> SettingsController{this};
    void Execute() override;
};

// When no quality was chosen, or an automatic one that is no longer offered.
class SettingsSetDefaultVideoSettingsCommand final : public Command<> {
    Inject<ISettingsController> SettingsController{this};
    Inject<IConfigController> ConfigController{this};
    void Execute() override;
};
}
