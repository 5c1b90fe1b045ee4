#pragma once
#include "framework/commands/command.h"
#include "services/settings/settings_controller.h"

namespace services {

class InitializeSettingsCommand final : public Command<SettingsTable> {
    Inject<ISettingsController> SettingsController{this};
    void Execute(const SettingsTable& settings) override;
};

// The loading commands end at once when their set is there already, and fail with the reason of a failed load.
class InitializeAndLoadDeviceSettingsCommand final : public Command<SettingsTable> {
    Inject<ISettingsController> SettingsController{this};
    void Execute(const SettingsTable& settings) override;
};

class LoadDeviceSettingsCommand final : public Command<> {
    Inject<ISettingsController> SettingsController{this};
    void Execute() override;
};

class LoadUserSettingsCommand final : public Command<QString> {
    Inject<ISettingsController> SettingsController{this};
    void Execute(const QString& userId) override;
};

class UnloadUserSettingsCommand final : public Command<> {
    Inject<ISettingsController> SettingsController{this};
    void Execute() override;
};
}
